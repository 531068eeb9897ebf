namespace Spindrift.PublisherSdk;

/// <summary>
/// Detects when the game stops responding. A custom checker must be bound before the SDK starts. It raises its events on the main thread.
/// </summary>
public interface IAnrChecker
{
    event Action<AnrData>? OnPossibleAnr;

    /// <summary>Raised when a game that had stopped responding recovers.</summary>
    event Action<AnrData>? OnFalseAnr;

    AnrCheckerAnalyticsVerbosityLevel VerbosityLevel { get; }

    /// <summary>The hang that ended the previous session; null if there was none.</summary>
    AnrData? PreviousSession();
}

public sealed record AnrData(string Title, string Device, string StackTrace);

public enum AnrCheckerAnalyticsVerbosityLevel
{
    None,

    /// <summary>Report only hangs that ended a session.</summary>
    Minimal,
    All,
}

/// <summary>Installs the checker, but only in a game that reports its crashes.</summary>
public sealed class AnrCheckerInstaller : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.Instant;

    protected override void Install()
    {
        if (Resolver.Find<ANRReporter>() is { } reporter) ServiceLocator.Bind<IAnrChecker>().FromInstance(new AnrChecker(reporter));
    }
}

/// <summary>Reports each hang once, when it is over. It does not know hangs of earlier launches.</summary>
sealed class AnrChecker : IAnrChecker
{
    public AnrChecker(ANRReporter reporter) => reporter.PossibleANRDetected += () =>
        Events.Tell(OnPossibleAnr, new AnrData("Possible ANR detected", Game.Current.Devices.Machine.Model, StackTrace: ""));

    public event Action<AnrData>? OnPossibleAnr;

    public event Action<AnrData>? OnFalseAnr { add { } remove { } }

    public AnrCheckerAnalyticsVerbosityLevel VerbosityLevel => AnrCheckerAnalyticsVerbosityLevel.All;

    public AnrData? PreviousSession() => null;
}
