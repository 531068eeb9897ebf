/*
 * Holds up the lobby's queue while the result of a finished week is on screen. CheckCondition
 * compares the unclaimed reward with the last one shown, and Execute runs Show until the window is
 * gone. The league's cycle and login events make the queue look again.
 */
namespace Spindrift.Leaderboards;

/// <summary>Step of the lobby's queue that shows a week's result, once per visit to the lobby until it is claimed.</summary>
sealed class LeaderboardShowRewardIdleScenario(LeaderboardManager league, LobbyIdleScenario queue) : AbstractScenarioItem
{
    string? _shownCycleId;

    public override bool IsPopupScenario => true;

    public override bool CheckCondition() => league.GetUnclaimedReward() is { } reward && reward.cycleId != _shownCycleId;

    public override void Execute() => Run(Show(league.GetUnclaimedReward()!));

    protected override void Wake() => this.Follow(queue.LookAgain)
        .Event(look => league.OnCycleFinished += look, look => league.OnCycleFinished -= look)
        .Event(look => league.OnLoginStateChanged += look, look => league.OnLoginStateChanged -= look);

    IEnumerator Show(PendingReward reward)
    {
        // Set before the window opens, so a week whose window cannot open is not offered again by
        // this item.
        _shownCycleId = reward.cycleId;
        var isAnswered = false;
        UIDisplayWindow? window = null;
        // The answer may be null, so a separate flag records that it came; the loop then ends at
        // once.
        WeeklyResultsPanel.Show(reward, shown => (window, isAnswered) = (shown, true));
        while (!isAnswered || window is { isVisible: true }) yield return null;
        FinishExecute();
    }
}
