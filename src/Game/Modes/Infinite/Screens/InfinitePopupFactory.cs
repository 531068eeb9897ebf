namespace Spindrift.Modes;

public enum InfinitePopups
{
    Main = 0,
    Unlocked = 1,
    DaySummary = 2,
    Reward = 3,
}

/// <summary>Opens the windows of the Infinite mode, and the reward popup of any mode. In a level only the latter is available.</summary>
public sealed class InfinitePopupFactory : DailyPopupFactory<InfinitePopups>
{
    public InfinitePopupFactory(bool inLobby = true) : base(InfinitePopups.Main, InfinitePopups.DaySummary)
    {
        this[InfinitePopups.Reward] = InfiniteRewardPopup.Link;
        if (!inLobby) return;
        this[InfinitePopups.Main] = InfiniteWindow.Link;
        this[InfinitePopups.Unlocked] = InfiniteUnlockedPopup.Link;
        this[InfinitePopups.DaySummary] = InfiniteSummaryPopup.Link;
    }

    public InfiniteRewardGrant? PendingGrant { get; private set; }

    /// <summary>Shows a reward. <see cref="InfiniteRewardPopup.Closed"/> is raised in any case, even if it cannot be shown.</summary>
    public void ShowReward(InfiniteRewardGrant grant)
    {
        PendingGrant = grant;
        InfiniteRewardPopup.HoldCounters();
        ShowWindow(InfinitePopups.Reward, window =>
        {
            if (window is InfiniteRewardPopup { isVisible: true } popup) popup.Bind(grant);
            else InfiniteRewardPopup.TellClosed();
        });
    }

    internal static void Declare()
    {
        WindowsList.Add(InfiniteWindow.Link, static () => new InfiniteWindow(Resolver.Need<InfiniteManager>()));
        WindowsList.Add<InfiniteUnlockedPopup>(InfiniteUnlockedPopup.Link);
        WindowsList.Add<InfiniteSummaryPopup>(InfiniteSummaryPopup.Link);
        WindowsList.Add<InfiniteRewardPopup>(InfiniteRewardPopup.Link);
        WindowsList.Add<InfiniteResultPopup>(InfiniteResultPopup.Link);
    }
}
