using Spindrift.Engine;

namespace Spindrift.Gameplay;

public interface IRewardedManager
{
    /// <summary>Whether an ad is ready at the placement. If not, the callback is called as soon as one is.</summary>
    bool HasReadyAds(string placement, Action? ready);

    void ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure);
}
