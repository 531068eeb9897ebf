using System.Globalization;
using Spindrift.Bench;

// One line for each figure: name, value, unit. Whatever could not be measured is named on the error output, and the exit code tells.
// The script that starts this refuses unknown names: it finds the known ones in these files, where each stands in full.
Figure[] figures =
[
    new PhysicsStep(),
    new FrameCpu("frame.cpu"),
    new FrameCpu("frame.cpu.cards", withCards: true),
    new FrameCpu("frame.cpu.duel", asDuel: true),
    new Garbage("frame.garbage", atHits: false),
    new Garbage("frame.garbage.cards", atHits: false, withCards: true),
    new Garbage("frame.garbage.duel", atHits: false, asDuel: true),
    new TimedGarbage(),
    new Garbage("hit.garbage", atHits: true),
    new PopupGarbage(),
    new EventDelivery(),
    new RunSpeed(),
    new LevelGenerate(),
    new WeekTable(),
    new JsonParse(),
    new JsonParseBytes(),
    new JsonWrite(),
    new SaveMainThread(),
    new LobbyGarbage(),
    new LobbyCpu(),
    new LongestSwitchFrame(),
    new MemoryGrowth(),
    new LobbyMemory([.. args.Take(2)]),
    new FirstFrame([.. args.Take(2)]),
    new LobbyStart([.. args.Take(2)]),
];

var failed = 0;
var words = args.Skip(2).DefaultIfEmpty("").ToArray();
foreach (var figure in figures.Where(figure => words.Any(word => figure.Name.StartsWith(word, StringComparison.Ordinal))))
{
    try
    {
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure.Name} {figure.Measure():G3} {figure.Unit}"));
    }
    catch (Exception e)
    {
        failed++;
        Console.Error.WriteLine($"{figure.Name} could not be measured: {e}");
    }
}
return failed == 0 ? 0 : 1;
