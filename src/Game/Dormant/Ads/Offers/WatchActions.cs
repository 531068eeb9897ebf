/*
 * Tells the actions of an ad button about one watch: a call before the ad, then a single call
 * after it, for success or for failure, depending on the result.
 */
namespace Spindrift.Dormant;

/// <summary>Runs a button's actions in order, skipping destroyed ones.</summary>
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
