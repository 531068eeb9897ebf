using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.LiveOps;

/// <summary>
/// Step of the lobby's queue that announces the quests whenever the calendar begins a new week. It follows the first steps of a new player.
/// </summary>
public sealed class DailyQuestsUnlockedPopupScenario(DailyQuestsManager dqm, DailyQuestsPopupFactory popupFactory, LobbyIdleScenario queue)
    : AbstractScenarioItem
{
    const float ShowDelaySeconds = 0.6f;

    public override bool IsRemovable => true;

    public override bool IsPopupScenario => true;

    /// <summary>Whether to announce the quests. Not right after the seventh gift, since the new week begins on the next day.</summary>
    bool NeedToShow => dqm.Config.DailyQuestsEnabled && dqm.GetLoginCalendarState() is { cycleDay: 1 } && dqm.SecondsUntilLoginDay == 0
        && !dqm.TutorialShownNewCyclePopup
        && Resolver.Find<TutorialManager>() is not { TutorialsCompleted.Value: false };

    public override bool CheckCondition() => NeedToShow;

    public override void Execute() => Run(Show());

    protected override void Wake() => this.Follow(UpdateConditions)
        .Event(dqm, nameof(dqm.OnLoginCalendarStateChanged)).Event(dqm, nameof(dqm.OnDayStateChanged));

    void UpdateConditions()
    {
        if (dqm.GetLoginCalendarState() is { cycleDay: not 1 } && dqm.TutorialShownNewCyclePopup) dqm.TutorialShownNewCyclePopup = false;
        queue.LookAgain();
    }

    IEnumerator Show()
    {
        yield return Wait.RealSeconds(ShowDelaySeconds);
        while (BarWindowController.Instance is not { IsOn: true, Current: LobbyTab.Home } || !queue.IsCalm) yield return null;
        // The player may have opened the quests meanwhile.
        if (NeedToShow)
        {
            dqm.UnlockedPopupEverShown = dqm.RedDotUnlockedForCycle = dqm.TutorialShownNewCyclePopup = true;
            yield return popupFactory.ShowAndWait(DailyQuestPopups.Unlocked);
        }
        FinishExecute();
    }
}

/// <summary>Step of the lobby's queue that opens the quests once, if their reminder has started the game.</summary>
public sealed class DailyQuestsNotificationOpenScenario(DailyQuestsManager dqm, DailyQuestsPopupFactory popupFactory) : AbstractScenarioItem
{
    public override bool IsRemovable => true;

    public override bool CheckCondition() => dqm.PendingOpenFromNotification;

    public override void Execute() => Run(Show());

    IEnumerator Show()
    {
        dqm.PendingOpenFromNotification = false;
        yield return popupFactory.ShowAndWait(DailyQuestPopups.Main);
        FinishExecute();
    }
}
