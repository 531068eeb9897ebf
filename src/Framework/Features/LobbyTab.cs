namespace Spindrift.Framework;

/// <summary>The tabs of the lobby from left to right. Their numbers are also the ids of their windows.</summary>
public enum LobbyTab
{
    Cards = 0,
    Workshop = 1,
    Home = 2,
    Modes = 3,
    Store = 4,
}

/// <summary>The page of a tab; see <see cref="LobbyLayers.AddPage"/>.</summary>
public sealed record LobbyPage(Func<SceneObject> Build, Func<string?>? WhyLocked);

/// <summary>A condition that shows a red mark on a tab; see <see cref="LobbyLayers.AddNotice"/>.</summary>
public sealed class TabNotice : Component
{
    internal TabNotice(LobbyTab tab, Func<bool> waits, bool isReward) =>
        (Tab, IsReward, Follows) = (tab, isReward, this.Follow(() => IsRaised = waits()));

    public LobbyTab Tab { get; }

    /// <summary>Whether it is marked with a "!" instead of a dot.</summary>
    public bool IsReward { get; }

    public Follower Follows { get; }

    public bool IsRaised { get; private set; }
}
