/*
 * Create puts the component on an object that outlives scenes and starts its endless coroutine,
 * which then calls the action after each wait.
 */
namespace Spindrift.Modes;

/// <summary>Calls an action at a fixed interval in real seconds, across scenes.</summary>
public sealed class InfiniteLeaderboardTicker(float period, Action onTick) : Component
{
    public static InfiniteLeaderboardTicker Create(float periodSeconds, Action onTick)
    {
        var ticker = new InfiniteLeaderboardTicker(periodSeconds, onTick);
        var home = new SceneObject(nameof(InfiniteLeaderboardTicker)) { ticker };
        home.OutlivesScenes = true;
        Game.Current.Root.Add(home);
        ticker.Run(ticker.Ticking());
        return ticker;
    }

    IEnumerator Ticking()
    {
        var wait = Wait.RealSeconds(period);
        while (true)
        {
            // Waiting comes first, so the first call happens one full period after creation.
            yield return wait;
            Events.Tell(onTick);
        }
    }
}
