namespace Spindrift.Dormant;

/// <summary>How a button tells its actions of a watch: in their order, passing over those that are gone.</summary>
static class WatchActions
{
    internal static void TellBefore(this List<AdvertisementWatchCompleteAction?> actions)
    {
        foreach (var action in actions) action.Live()?.OnBeforeAdShow();
    }

    internal static void TellAfter(this List<AdvertisementWatchCompleteAction?> actions, bool isWatched)
    {
        foreach (var action in actions)
        {
            if (isWatched) action.Live()?.OnWatchSuccessfullyComplete();
            else action.Live()?.OnWatchFailed();
        }
    }
}
