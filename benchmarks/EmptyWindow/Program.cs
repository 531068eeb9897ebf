using Raylib_cs;

// The least that a program with a window can do: what the game's start is compared with.
Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
Raylib.InitWindow(540, 960, "");
Raylib.BeginDrawing();
Raylib.ClearBackground(Color.Black);
Raylib.EndDrawing();
Raylib.TraceLog(TraceLogLevel.Warning, "shown");       // costs less than to load the console
if (args.Length > 0) Thread.Sleep(TimeSpan.FromSeconds(double.Parse(args[0])));     // to be looked at
Raylib.CloseWindow();
