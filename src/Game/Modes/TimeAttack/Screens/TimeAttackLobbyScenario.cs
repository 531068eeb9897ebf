namespace Spindrift.Modes;

public sealed class TimeAttackLobbyScenario(TimeAttackManager manager, LobbyIdleScenario queue)
    : DailyRunLobbyScenario(manager, DailyLook.TimeAttack, queue)
{
    sealed class Shared
    {
        public bool DeferredForInfinite;
    }

    protected override bool IsWindowOpen => TimeAttackWindow.Current != null;

    /// <summary>Delays this mode's announcement to the next visit if both modes are unlocked together; at most once per launch.</summary>
    protected override bool DefersUnlock()
    {
        var shared = Game.Shared<Shared>();
        if (shared.DeferredForInfinite || Resolver.Find<InfiniteManager>() is not { IsUnlocked: true } infinite) return false;
        return shared.DeferredForInfinite = !infinite.Progress.UnlockPopupShown || infinite.Progress.UnlockPopupShownThisSession;
    }

    protected override void OpenUnlocked(Action<UIDisplayWindow?> shown) =>
        Resolver.Need<TimeAttackPopupFactory>().ShowWindow(TimeAttackPopups.Unlocked, shown);
}
