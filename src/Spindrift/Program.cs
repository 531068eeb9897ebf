Console.WriteLine("Spindrift");
