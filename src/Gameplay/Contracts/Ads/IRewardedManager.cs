using Spindrift.Engine;

namespace Spindrift.Gameplay;

public interface IRewardedManager
{
    /// <summary>Whether an ad is ready at the placement; when not, the callback tells of the first that becomes so.</summary>
    bool HasReadyAds(string placement, Action? ready);

    void ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure);
}
