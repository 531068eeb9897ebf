namespace Spindrift.PublisherSdk;

/// <summary>Everything that can happen to an ad, as the analytics see it.</summary>
public enum AdStep
{
    Requested,
    Loaded,
    LoadFailed,
    TryShow,
    Show,
    ShowFailed,

    /// <summary>The game has asked whether an ad is ready.</summary>
    Needed,
    FullyWatched,
    Closed,
    AutoClosed,
    Clicked,
    ImpressionReceived,
    TryDestroy,
    Destroy,
    DestroyFailed,
}
