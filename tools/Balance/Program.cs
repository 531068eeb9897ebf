using Spindrift.Tools;

if (args.Contains("--robot")) return RobotRun.Run([.. args.Where(static word => word != "--robot")]);

if (args is ["--people"]) return Evenings.Print();
if (args is ["--saved", var folder] && Directory.Exists(folder)) return Evenings.Print(folder);
if (args is ["--league"]) return Ladder.Print();
if (args is ["--duel"]) return Duels.Print(lastDay: 30);
if (args is ["--duel", var until] && int.TryParse(until, out var lastDay)) return Duels.Print(lastDay);

if (args is ["--modes"]) return ModeTable.Print(careers: 4);

if (args is ["--modes", "--careers", var many, .. var rows] && int.TryParse(many, out var count) && count > 0)
    return ModeTable.Print(count, rows);
if (args is ["--quests"]) return QuestDays.Print();

const int Failed = 1, WrongUse = 2;
var (levels, careers, days) = (100, 3, 0);
for (var i = 0; i < args.Length; i += 2)
{
    if (!int.TryParse(args.ElementAtOrDefault(i + 1), out var number) || number < 1) return Refuse();
    if (args[i] == "--levels") levels = number;
    else if (args[i] == "--careers") careers = number;
    else if (args[i] == "--days") days = number;
    else return Refuse();
}

var simulation = new Simulation(levels, careers, seed: 1);
if (days > 0)
{
    var calendars = simulation.PlayDays(days);
    Tables.Days(calendars);
    Tables.Sources(calendars);
    var faults = calendars.Select(static calendar => calendar.Find(static day => day.Fault != null)?.Fault).OfType<string>().ToList();
    faults.ForEach(Console.Error.WriteLine);
    return faults.Count > 0 ? Failed : 0;
}

Player[] players = [Player.Sensible, Player.Random, Player.OnlyDamage, Player.OnlyIncome];
Tables.Careers(simulation.PlayCareers([.. players, Player.WithLobby]), levels);
Tables.Purchases(players, simulation);
Tables.Cards(simulation);
var launches = simulation.PlayLaunches();
Tables.Breaks(launches);
if (launches.Find(static launch => launch.Fault != null) is not { } rude) return 0;
Console.Error.WriteLine(rude.Fault);
return Failed;

static int Refuse()
{
    Console.Error.WriteLine(
        "Options: --levels N, --careers N, --days N; or --people, --saved FOLDER, --duel [LAST DAY], --league, --quests "
        + "or --modes [--careers N [WORD OF A ROW]...]");
    return WrongUse;
}
