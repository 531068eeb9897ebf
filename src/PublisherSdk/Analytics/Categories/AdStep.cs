namespace Spindrift.PublisherSdk;

/// <summary>All that happens to an ad, as the analytics hear of it.</summary>
public enum AdStep
{
    Requested,
    Loaded,
    LoadFailed,
    TryShow,
    Show,
    ShowFailed,

    /// <summary>The game has asked whether there is one.</summary>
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
