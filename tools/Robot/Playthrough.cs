using Spindrift.App;
using Spindrift.Outside;

namespace Spindrift.Tools;

/// <summary>
/// A robot's time with the game, from a fresh installation on: launch after launch on the same files, each until the robot leaves
/// or the game quits. The same seed plays the same again.
/// </summary>
public sealed class Playthrough(int seed)
{
    /// <summary>Seconds after which the robot leaves at the latest.</summary>
    const int LongestVisit = 1800;

    /// <summary>So many launches in a row that end before the first press in the loaded game are a dead end.</summary>
    const int MostEmptyLaunches = 10;

    static readonly (int Width, int Height)[] s_windows = [(1080, 1920), (540, 960), (1920, 1080)];

    readonly Random _random = new(seed);
    readonly MemoryStorage _files = new();
    readonly QuietClock _clock = new();
    readonly Sheet _sheet = new();

    /// <summary>Makes the application of each launch, inside its game.</summary>
    public Func<SpindriftApp> App { get; init; } =
        static () => Connected(new SpindriftApp { AsksForConsent = true, ShowsTutorials = true });

    /// <summary>A player's, so that there are no developer's tools to press. Errors count in every mode.</summary>
    public DebugModel.Settings Mode { get; init; } = DebugModel.Settings.release;

    public Diary Diary { get; } = new();

    /// <summary>With the stand-ins for what lives outside.</summary>
    public static SpindriftApp Connected(SpindriftApp app) => app
        .Connect<IConsentPlatform>(new HouseConsent())
        .Connect<IEventCollector>(new EventsFile())
        .Connect<IPageViewer>(new HousePages())
        .Connect<IAttribution>(new HouseAttribution())
        .Connect<IStoreReview>(new HouseReview())
        .Connect<IGameServicesClient>(new HouseGames())
        .Connect<IPurchasingPackage>(HouseStore.Open(CurrencyIcons.Of))
        .Connect<IAdNetwork>(new HouseAds());

    /// <summary>Plays for so long, or until it finds something.</summary>
    public Finding? Play(TimeSpan time)
    {
        using var machine = new PlainMachine { Region = seed % 2 == 0 ? "US" : "DE" };      // without and with the consent form
        SheetFile.ReadTable(Path.Combine(machine.PackagedFolder, SheetFile.Name), _sheet);
        try
        {
            for (var empty = 0; Diary.Seconds < time.TotalSeconds;)
            {
                empty = Visit(machine, time.TotalSeconds) ? 0 : empty + 1;
                if (empty == MostEmptyLaunches) throw new FaultException("A dead end: the game quits whenever it is launched");
            }
            return null;
        }
        catch (Exception e)
        {
            return new Finding(e is FaultException ? e.Message : e.ToString(), seed, Diary);
        }
    }

    /// <summary>Whether the robot got to press anything behind the loading screen.</summary>
    bool Visit(IMachine machine, double end)
    {
        var (width, height) = Mood.Any(_random, s_windows);
        var window = new QuietWindow { Width = width, Height = height };
        var devices = new Devices { Window = window, Storage = _files, Machine = machine, WallClock = _clock, Sheet = _sheet };
        Diary.Launches++;
        Diary.Note($"launches the game at {width} x {height}");
        FaultWatch faults;
        var hasPlayed = false;
        using (new Game(devices, _random.Next()))
        {
            faults = new FaultWatch();
            CustomBuildSettings.Instance.DebugModelSettings = Mode;
            var app = App();
            var robot = new Robot(_random, faults, Diary);
            // The loading screen is played like any other.
            app.Begin();
            var leaves = Diary.Seconds + _random.Next(LongestVisit);
            while (!robot.IsOver && Diary.Seconds < end && (Diary.Seconds < leaves || robot.HasDoubts))
            {
                var (isLoaded, presses) = (app.Loading.IsFinished, Diary.Presses);
                robot.Act();
                hasPlayed |= isLoaded && Diary.Presses > presses;
            }
            Diary.Note(robot.IsOver ? "sees the game quit" : "closes the game");
            _clock.Begin = _clock.GetUtcNow().AddSeconds(Robot.TimeAway(_random));
        }
        faults.Check();
        return hasPlayed;
    }
}
