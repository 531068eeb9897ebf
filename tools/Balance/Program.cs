using Spindrift.Tools;

if (args.Contains("--robot")) return RobotRun.Run([.. args.Where(static word => word != "--robot")]);

const int WrongUse = 2;
var (levels, careers) = (100, 3);
for (var i = 0; i < args.Length; i += 2)
{
    if (!int.TryParse(args.ElementAtOrDefault(i + 1), out var number) || number < 1) return Refuse();
    if (args[i] == "--levels") levels = number;
    else if (args[i] == "--careers") careers = number;
    else return Refuse();
}

var simulation = new Simulation(levels, careers, seed: 1);
Player[] players = [Player.Sensible, Player.Random, Player.OnlyDamage, Player.OnlyIncome];
Tables.Careers(simulation.PlayCareers([.. players, Player.WithWorkshop]), levels);
Tables.Purchases(players, simulation);
Tables.Cards(simulation);
return 0;

static int Refuse()
{
    Console.Error.WriteLine("Options: --levels N, --careers N");
    return WrongUse;
}
