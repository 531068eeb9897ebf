using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Tools;

/// <summary>Ads that are watched at some placements, so many in all, and never ready anywhere else.</summary>
sealed class WatchedAds(int left, params string[] placements) : IRewardedManager
{
    public bool HasReadyAds(string placement, Action? ready) => placements.Contains(placement) && left > 0;

    public void ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure) =>
        (placements.Contains(placement) && left-- > 0 ? success : failure)();
}
