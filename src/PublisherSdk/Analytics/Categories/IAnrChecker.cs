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
