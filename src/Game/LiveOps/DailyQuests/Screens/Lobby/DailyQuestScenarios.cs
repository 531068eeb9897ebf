using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.LiveOps;

/// <summary>
/// The step of the lobby's queue that tells of the quests whenever the calendar begins a week. A newcomer is led through the first
/// steps before.
/// </summary>
public sealed class DailyQuestsUnlockedPopupScenario(DailyQuestsManager dqm, DailyQuestsPopupFactory popupFactory, LobbyIdleScenario queue)
    : AbstractScenarioItem
{
    const float ShowDelaySeconds = 0.6f;

    public override bool IsRemovable => true;

    public override bool IsPopupScenario => true;

    /// <summary>Not right after the seventh gift: the new week begins tomorrow.</summary>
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
        // Meanwhile the player may have found the quests alone.
        if (NeedToShow)
        {
            dqm.UnlockedPopupEverShown = dqm.RedDotUnlockedForCycle = dqm.TutorialShownNewCyclePopup = true;
            yield return popupFactory.ShowAndWait(DailyQuestPopups.Unlocked);
        }
        FinishExecute();
    }
}

/// <summary>The step that opens the quests, once, when their reminder has started the game.</summary>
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
