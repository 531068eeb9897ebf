using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Outside;

namespace Spindrift.Tools;

/// <summary>
/// A robot's time with the game, from a fresh installation on: launch after launch on the same files, each until the robot leaves
/// or the game quits. The same seed plays the same again.
/// </summary>
public sealed class Playthrough(int seed)
{
    /// <summary>The finding at the end of a playthrough in which the <see cref="Proofreader"/> found flaws.</summary>
    public const string Misprints = "Not everything can be read and pressed";

    /// <summary>Seconds after which the robot leaves at the latest.</summary>
    const int LongestVisit = 1800;

    /// <summary>The number of launches in a row without a press in the loaded game that counts as a dead end.</summary>
    const int MostEmptyLaunches = 10;

    /// <summary>Seconds of play whose gains a kill may cost.</summary>
    const int Unsaved = 3;

    static readonly string[] s_languages = ["en", "de", "ru", "fr", "pt"];

    static readonly (int Width, int Height)[] s_windows = [(1080, 1920), (540, 960), (1920, 1080)];

    readonly Random _random = new(seed);
    readonly QuietClock _clock = new();
    readonly Sheet _sheet = new();

    /// <summary>What the player owned in the last moments of a visit: the next launch may not have less than all of them.</summary>
    readonly Queue<(double When, Belongings Owned)> _lately = [];

    MemoryStorage _files = new();

    /// <summary>Makes the application of each launch, inside its game.</summary>
    public Func<SpindriftApp> App { get; init; } =
        static () => Connected(new SpindriftApp { AsksForConsent = true, ShowsTutorials = true });

    /// <summary>The mode of the build. That of players has no developer tools to press. Errors count in every mode.</summary>
    public DebugModel.Settings Mode { get; init; } = DebugModel.Settings.release;

    /// <summary>The test cohort that the player is put into; null leaves it to the game.</summary>
    public int? Cohort { get; init; }

    /// <summary>Whether it plays against the studio's server on this machine. Such a playthrough cannot be repeated exactly.</summary>
    public bool IsOnline { get; init; }

    /// <inheritdoc cref="Robot.Shuns"/>
    public IReadOnlyList<string> Shuns { get; init; } = [];

    /// <inheritdoc cref="Robot.Seeks"/>
    public IReadOnlyList<string> Seeks { get; init; } = [];

    /// <summary>The day, from 0, on which the robot plays into the night.</summary>
    public int? LongEvening { get; init; }

    public Diary Diary { get; } = new();

    /// <summary>Connects the stand-ins for external services.</summary>
    public static SpindriftApp Connected(SpindriftApp app) => app
        .Connect<IConsentPlatform>(new HouseConsent())
        .Connect<IEventCollector>(new EventsFile())
        .Connect<IPageViewer>(new HousePages())
        .Connect<IAttribution>(new HouseAttribution())
        .Connect<IStoreReview>(new HouseReview())
        .Connect<INotificationService>(new HouseNotifications())
        .Connect<IGameServicesClient>(new HouseGames())
        .Connect<IPurchasingPackage>(HouseStore.Open(CurrencyIcons.Of))
        .Connect<IFirebaseInstallations>(new HouseInstallations())
        .Connect<IAdNetwork>(new HouseAds());

    /// <summary>Plays for the given time, or until it finds a fault.</summary>
    public Finding? Play(TimeSpan time)
    {
        return Play(Visits(), time.TotalSeconds);

        IEnumerable<Visit> Visits()
        {
            while (Diary.Seconds < time.TotalSeconds) yield return new Visit(_random.Next(LongestVisit));
        }
    }

    /// <summary>Plays three visits a day, or until it finds a fault.</summary>
    public Finding? PlayDays(int days) => Play(Visit.OfDays(days, _clock.Begin, _random, LongEvening), double.PositiveInfinity);

    Finding? Play(IEnumerable<Visit> visits, double end)
    {
        // Covers games with and without the consent form, and all languages.
        using var machine = new PlainMachine { Region = seed % 2 == 0 ? "US" : "DE", Language = s_languages[Math.Abs(seed / 2 % 5)] };
        SheetFile.ReadTable(Path.Combine(machine.PackagedFolder, SheetFile.Name), _sheet);
        var serverFolder = IsOnline ? Directory.CreateTempSubdirectory() : null;
        try
        {
            var empty = 0;
            foreach (var visit in visits)
            {
                using var studio = serverFolder is null ? null : new LocalStudio(serverFolder.FullName, 0);
                empty = Launch(visit, machine, studio, end) ? 0 : empty + 1;
                if (empty == MostEmptyLaunches) throw new FaultException("A dead end: the game quits whenever it is launched");
            }
            return Diary.Flaws.Count > 0 ? new Finding(Misprints, seed, Diary) : null;
        }
        catch (Exception e)
        {
            return new Finding(e is FaultException ? e.Message : e.ToString(), seed, Diary);
        }
        finally
        {
            serverFolder?.Delete(recursive: true);
        }
    }

    /// <summary>Plays one launch. Returns whether the robot could press anything after the loading screen.</summary>
    bool Launch(Visit visit, PlainMachine machine, LocalStudio? studio, double end)
    {
        var (width, height) = Mood.Any(_random, s_windows);
        _clock.Begin = visit.At ?? _clock.Begin;
        machine.IsOnline = !visit.IsCutOff;
        var devices = new Devices
        {
            Window = new QuietWindow { Width = width, Height = height },
            Storage = _files, Machine = machine, WallClock = _clock, Sheet = _sheet,
            Network = studio is null || visit.IsCutOff ? new NoNetwork() : studio.Network,
        };
        Diary.Launches++;
        Diary.Note(FormattableString.Invariant($"launches the game at {width} x {height}, on {_clock.Begin:ddd yyyy-MM-dd HH:mm}"));
        if (visit.IsCutOff) Diary.Note("has no internet");
        FaultWatch faults;
        var (hasPlayed, isNew) = (false, true);
        using (new Game(devices, _random.Next()))
        {
            faults = new FaultWatch();
            CustomBuildSettings.Instance.DebugModelSettings = Mode;
            if (Cohort is { } cohort) CustomBuildSettings.Instance.forcedFocusGroupId = cohort;
            studio?.SetClock(_clock.Begin);
            studio?.Join();
            LevelManager.OnLevelConstructionAction += () => Diary.Runs++;
            var app = App();
            var robot = new Robot(_random, faults, Diary) { Wanders = visit.At is null, Shuns = Shuns, Seeks = Seeks };
            // The loading screen is played like any other.
            app.Begin();
            var (came, leaves) = (Diary.Seconds, Diary.Seconds + visit.Seconds);
            if (visit.FillsDisk) faults.Allow("No space left");
            while (!robot.IsOver && Diary.Seconds < end && (Diary.Seconds < leaves || robot.HasDoubts))
            {
                var (isLoaded, presses) = (app.Loading.IsFinished, Diary.Presses);
                if (isLoaded) TakeStock(isNew);
                isNew &= !isLoaded;
                _files.IsFull = visit.FillsDisk && isLoaded && Diary.Seconds - came is > 60 and < 120;
                robot.Act();
                hasPlayed |= isLoaded && Diary.Presses > presses;
            }
            var isKilled = visit.EndsByKill && !robot.IsOver;
            Diary.Note(robot.IsOver ? "sees the game quit" : isKilled ? "kills the game" : "closes the game");
            if (isKilled) _files = _files.Copy();
            else if (!isNew) _lately.Clear();
            if (!isNew) TakeStock(isNewLaunch: false);
            _clock.Begin = _clock.GetUtcNow().AddSeconds(Robot.TimeAway(_random));
        }
        // A player who leaves while the disk is full has been told that nothing is saved.
        if (_files.IsFull) _lately.Clear();
        _files.IsFull = false;
        faults.Check();
        return hasPlayed;
    }

    void TakeStock(bool isNewLaunch)
    {
        var owned = new Belongings();
        if (owned.Debt is { } debt) throw new FaultException($"A balance is below 0: {debt}");
        if (isNewLaunch)
        {
            if (owned.Loss([.. _lately.Select(static then => then.Owned)]) is { } loss)
                throw new FaultException($"Something is gone after the launch: {loss}");
            _lately.Clear();
        }
        _lately.Enqueue((Diary.Seconds, owned));
        while (_lately.Count > 1 && _lately.ElementAt(1).When <= Diary.Seconds - Unsaved) _lately.Dequeue();
    }
}
