namespace Spindrift.PublisherSdk;

/// <summary>Notices when the game does not answer. Whoever has one binds it before the SDK starts. It tells on the main thread.</summary>
public interface IAnrChecker
{
    event Action<AnrData>? OnPossibleAnr;

    /// <summary>The game has come back after all.</summary>
    event Action<AnrData>? OnFalseAnr;

    AnrCheckerAnalyticsVerbosityLevel VerbosityLevel { get; }

    /// <summary>The hang in which the last session has ended, if it has.</summary>
    AnrData? PreviousSession();
}

public sealed record AnrData(string Title, string Device, string StackTrace);

public enum AnrCheckerAnalyticsVerbosityLevel
{
    None,

    /// <summary>Only a hang that has ended a session.</summary>
    Minimal,
    All,
}

/// <summary>Only a game that reports its crashes is watched.</summary>
public sealed class AnrCheckerInstaller : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.Instant;

    protected override void Install()
    {
        if (Resolver.Find<ANRReporter>() is { } reporter) ServiceLocator.Bind<IAnrChecker>().FromInstance(new AnrChecker(reporter));
    }
}

/// <summary>The reporter tells of a hang once, when it is over, and remembers none from an earlier launch.</summary>
sealed class AnrChecker : IAnrChecker
{
    public AnrChecker(ANRReporter reporter) => reporter.PossibleANRDetected += () =>
        Events.Tell(OnPossibleAnr, new AnrData("Possible ANR detected", Game.Current.Devices.Machine.Model, StackTrace: ""));

    public event Action<AnrData>? OnPossibleAnr;

    public event Action<AnrData>? OnFalseAnr { add { } remove { } }

    public AnrCheckerAnalyticsVerbosityLevel VerbosityLevel => AnrCheckerAnalyticsVerbosityLevel.All;

    public AnrData? PreviousSession() => null;
}
