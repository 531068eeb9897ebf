/*
 * Ties each kind of league window to a link and to the code that makes it. Declare registers the
 * makers under their links, and the constructor maps the kinds to the same links, so Show can open
 * a window by its kind alone. Both walk one table and call LinkOf, which keeps the two sides
 * equal.
 */
namespace Spindrift.Leaderboards;

public enum LeaderboardsPopups
{
    Main = 0,
    Complete = 1,
    WeeklyReward = 2,

    /// <summary>Unused: there is no window for it.</summary>
    Reroll = 3,
    Profile = 4,
    Booster = 5,
}

/// <summary>Opens the league's windows in the lobby.</summary>
public sealed class LeaderboardsPopupFactory : AssetBundleUIWindowFactory<LeaderboardsPopups>
{
    /// <summary>
    /// A new kind needs a row here; without one it has neither a maker nor a link.
    /// </summary>
    static readonly (LeaderboardsPopups Kind, Func<UIDisplayWindow> Make)[] s_windows =
    [
        (LeaderboardsPopups.Main, static () => new LeaderboardScreen()),
        (LeaderboardsPopups.Complete, static () => new WeeklyResultsPanel()),
        (LeaderboardsPopups.WeeklyReward, static () => new LeaderboardsWeeklyRewards()),
        (LeaderboardsPopups.Profile, static () => new BotProfilePanel()),
        (LeaderboardsPopups.Booster, static () => new LeaderboardsBoosterPopup()),
    ];

    public LeaderboardsPopupFactory()
    {
        foreach (var (kind, _) in s_windows) this[kind] = LinkOf(kind);
    }

    /// <summary>Opens a window. In a scene without the league's windows, setup is called with null.</summary>
    public static void Show(LeaderboardsPopups kind, Action<UIDisplayWindow?>? setup = null)
    {
        if (S.DI<LeaderboardsPopupFactory>() is { } factory) factory.ShowWindow(kind, setup);
        else setup?.Invoke(null);
    }

    internal static void Declare()
    {
        foreach (var (kind, make) in s_windows) WindowsList.Add(LinkOf(kind), make);
    }

    /// <summary>
    /// The member's name becomes part of the link, as in LeaderboardsMain, so renaming a kind
    /// changes its link too.
    /// </summary>
    static PathAndBundleNamePair LinkOf(LeaderboardsPopups kind) => Bundled.Link(Bundled.Lobby, $"Leaderboards{kind}");
}
