/*
 * Tells the lobby's queue when an endless-run mode needs attention and what to do then. The mode
 * keeps its requests as pending flags, which IsDue and IsAskedFor only read. ShowUnlocked
 * announces the mode, while Resume consumes the requests to return or play again and starts a run
 * if a free one or a ticket is at hand.
 */
namespace Spindrift.Modes;

/// <summary>The step of the lobby's queue for modes with endless runs.</summary>
public abstract class DailyRunLobbyScenario(IDailyRunMode mode, DailyLook look, LobbyIdleScenario queue)
    : DailyLobbyScenario((DailyMode)mode, look, queue)
{
    bool? _unlockAllowed;

    protected override bool IsDue => !ExecutedOnce && UnlockAllowed || IsAskedFor;

    /// <summary>
    /// A failed launch counts only until the step has executed, since &amp;&amp; binds tighter than
    /// ||; the other two requests count afterwards too.
    /// </summary>
    protected override bool IsAskedFor => !ExecutedOnce && mode.LaunchFailedPending || mode.ReturnToWindowPending || mode.PlayAgainPending;

    /// <summary>Whether to announce that the mode is unlocked; decided once per visit.</summary>
    bool UnlockAllowed => _unlockAllowed ??= !mode.Progress.UnlockPopupShown && !DefersUnlock();

    public override bool CheckCondition() => !mode.IsRunInProgress && base.CheckCondition();

    protected virtual bool DefersUnlock() => false;

    protected abstract void OpenUnlocked(Action<UIDisplayWindow?> shown);

    protected override IEnumerator? ShowUnlocked() => !UnlockAllowed ? null : Await(shown => OpenUnlocked(popup =>
    {
        // Marked only if a popup did open, so that a failed opening does not use up the
        // announcement.
        if (popup != null) mode.Progress.MarkUnlockPopupShown();
        shown(popup);
    }));

    protected override bool Resume()
    {
        var (returns, again) = (mode.ConsumeReturnToWindow(), mode.ConsumePlayAgain());
        if (!again || IsWindowOpen) return returns || mode.LaunchFailedPending;
        var isStarted = false;
        if (mode.Attempts.State is InfiniteAttemptState.Free or InfiniteAttemptState.Ticket)
            mode.Attempts.Play(result => isStarted = result == InfinitePlayResult.Started);
        return !isStarted;
    }
}
