namespace Spindrift.Modes;

/// <summary>
/// A daily mode's step of the lobby's queue. It shows in turn that the mode is unlocked, the summary of a day, and what the last run has
/// requested.
/// </summary>
public abstract class DailyLobbyScenario(DailyMode mode, DailyLook look, LobbyIdleScenario queue) : AbstractScenarioItem
{
    /// <summary>Whether this has run during the current visit. What could not be shown is not retried before the next.</summary>
    protected bool ExecutedOnce { get; private set; }

    /// <summary>Whether there is something to do besides a summary.</summary>
    protected virtual bool IsDue => IsAskedFor;

    /// <summary>Whether the player comes from the mode and expects its window or another run.</summary>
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

    /// <summary>Handles what the last run has requested. Returns true if the mode's window should open.</summary>
    protected abstract bool Resume();

    /// <summary>Waits until a popup has closed, and all others opened from it except the mode's own window.</summary>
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
