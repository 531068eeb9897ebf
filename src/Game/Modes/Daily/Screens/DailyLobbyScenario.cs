namespace Spindrift.Modes;

/// <summary>
/// A daily mode's step in the lobby's queue. One after the other: the news that it has opened, the summary of a day, and what the last
/// run has left to do.
/// </summary>
public abstract class DailyLobbyScenario(DailyMode mode, DailyLook look, LobbyIdleScenario queue) : AbstractScenarioItem
{
    /// <summary>In this visit to the lobby. What could not be shown then is not tried again before the next.</summary>
    protected bool ExecutedOnce { get; private set; }

    /// <summary>Something besides a summary.</summary>
    protected virtual bool IsDue => IsAskedFor;

    /// <summary>The player comes from the mode, and expects its window or another run.</summary>
    protected abstract bool IsAskedFor { get; }

    protected abstract bool IsWindowOpen { get; }

    public override bool IsPopupScenario => !IsAskedFor;

    public override bool CheckCondition()
    {
        if (!mode.IsUnlocked) return false;
        mode.RefreshPeriod();
        return IsDue || mode.Rewards.DaySummaryToShow != null;
    }

    public sealed override void Execute() => Run(ShowAll());

    protected virtual IEnumerator? ShowUnlocked() => null;

    /// <summary>Takes what the last run has left. True when that is the mode's window.</summary>
    protected abstract bool Resume();

    /// <summary>Until it has closed, and so has whatever it led to, but for the mode's own window.</summary>
    protected IEnumerator Await(Action<Action<UIDisplayWindow?>> show)
    {
        var isAnswered = false;
        UIDisplayWindow? popup = null;
        show(shown => (popup, isAnswered) = (shown, true));
        while (!isAnswered || popup is { isVisible: true } || OpenPopups.Current.IsAnyOpen && !IsWindowOpen) yield return null;
    }

    protected override void Wake() =>
        this.Follow(queue.LookAgain).Event(look => mode.Rewards.OnChanged += look, look => mode.Rewards.OnChanged -= look);

    IEnumerator ShowAll()
    {
        if (!ExecutedOnce) yield return ShowUnlocked();
        ExecutedOnce = true;
        if (mode.Rewards.DaySummaryToShow is { } day)
        {
            if (look.Popups() is { } popups) yield return Await(popups.ShowSummary);
            if (!day.shown) mode.Rewards.MarkShown(day);
        }
        if (Resume() && !IsWindowOpen) look.ShowMain();
        FinishExecute();
    }
}
