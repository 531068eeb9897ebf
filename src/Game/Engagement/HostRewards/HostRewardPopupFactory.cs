/*
 * Opens the intro and reward windows of the two host rewards. Each factory maps an enum of its
 * windows to bundle links in its constructor, and Show looks them up by that enum. Icons and lobby
 * steps call through IHostRewardPopups, so they need not know which reward they handle.
 */
namespace Spindrift.Engagement;

/// <summary>Opens the two windows of a host's reward. The callback is called once, after closing or if opening fails.</summary>
public interface IHostRewardPopups
{
    void ShowIntro(Action? closed);

    void ShowReward(Action? closed);
}

public abstract class HostRewardPopupFactory<TPopups> : AssetBundleUIWindowFactory<TPopups> where TPopups : struct, Enum
{
    public void Show(TPopups type, Action? closed = null)
    {
        // Returns at once; the coroutine tells the caller after the wait for the window has ended.
        Run(ShowThenTell());

        IEnumerator ShowThenTell()
        {
            yield return ShowAndWait(type);
            Events.Tell(closed);
        }
    }
}

public enum RevisitFromProfilePopups
{
    Revisit = 0,
    Reward = 1,
}

public sealed class RevisitFromProfilePopupFactory : HostRewardPopupFactory<RevisitFromProfilePopups>, IHostRewardPopups
{
    public RevisitFromProfilePopupFactory()
    {
        this[RevisitFromProfilePopups.Revisit] = HostRewardsFeature.LinkOf<RevisitFromProfileScreen>();
        this[RevisitFromProfilePopups.Reward] = HostRewardsFeature.LinkOf<RevisitFromProfileRewardScreen>();
    }

    public void ShowRevisit(Action? closed = null) => Show(RevisitFromProfilePopups.Revisit, closed);

    public void ShowReward(Action? closed = null) => Show(RevisitFromProfilePopups.Reward, closed);

    void IHostRewardPopups.ShowIntro(Action? closed) => ShowRevisit(closed);
}

public enum HomeScreenShortcutPopups
{
    Shortcut = 0,
    Reward = 1,
}

public sealed class HomeScreenShortcutPopupFactory : HostRewardPopupFactory<HomeScreenShortcutPopups>, IHostRewardPopups
{
    public HomeScreenShortcutPopupFactory()
    {
        this[HomeScreenShortcutPopups.Shortcut] = HostRewardsFeature.LinkOf<HomeScreenShortcutScreen>();
        this[HomeScreenShortcutPopups.Reward] = HostRewardsFeature.LinkOf<HomeScreenRewardScreen>();
    }

    /// <summary>
    /// Tells HomeScreenRewardScreen which reward to show and grant. It keeps its last value after
    /// the window closes.
    /// </summary>
    public HomeScreenShortcutReward PendingReward { get; private set; }

    public void ShowShortcut(Action? closed = null) => Show(HomeScreenShortcutPopups.Shortcut, closed);

    public void ShowReward(HomeScreenShortcutReward reward, Action? closed = null)
    {
        // Must be set before Show, because the screen reads it while opening.
        PendingReward = reward;
        Show(HomeScreenShortcutPopups.Reward, closed);
    }

    void IHostRewardPopups.ShowIntro(Action? closed) => ShowShortcut(closed);

    /// <summary>
    /// The interface has no parameter for the reward, so callers that come through it, such as
    /// HomeScreenRewardScenario, get First. Use the public overload to show another one.
    /// </summary>
    void IHostRewardPopups.ShowReward(Action? closed) => ShowReward(HomeScreenShortcutReward.First, closed);
}
