using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>
/// Takes the place of an ad network: a card of the game's own that pays once it has been watched. There is always one, except while
/// another is on the screen.
/// </summary>
public sealed class HouseAds : IRewardedManager
{
    readonly List<Action> _waiting = [];
    HouseAd? _shown;
    int _next;

    public bool HasReadyAds(string placement, Action? ready)
    {
        if (!Life.Alive(_shown)) return true;
        if (ready != null && !_waiting.Contains(ready)) _waiting.Add(ready);
        return false;
    }

    public void ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure)
    {
        if (Life.Alive(_shown))
        {
            Events.Tell(failure);
            return;
        }
        AudioManager.Instance?.MuteTemporary(this);
        _shown = new HouseAd { Story = _next++, Ended = isWatched => End(isWatched, success, failure) };
        Game.Current.Root.Add(new SceneObject("Ad", Box.Fill()) { new Canvas { Order = 100 }, _shown });
    }

    void End(bool isWatched, Action success, Action failure)
    {
        _shown = null;
        AudioManager.Instance?.UnmuteTemporary(this);
        if (isWatched) Resolver.Find<IEventBus>()?.Send(GameplayEvents.RewardedAdWatched);
        Events.Tell(isWatched ? success : failure);
        if (isWatched) Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);       // only now is the game heard again
        Action[] waiting = [.. _waiting];
        _waiting.Clear();
        foreach (var ready in waiting) Events.Tell(ready);
    }
}
