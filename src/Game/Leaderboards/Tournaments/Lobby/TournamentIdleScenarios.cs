/*
 * Feeds a tournament's introduction, conversations and popups into the lobby's idle queue. Inject
 * stores the controller and subscribes to its state changes, and Enable then adds the step to the
 * queue. The queue decides by CheckCondition when a step is due and calls Execute, which opens the
 * screen and passes FinishExecute on as the callback that ends the step. Inject has to precede
 * Enable, as in the loader, or the step is not queued until the next state change.
 */
namespace Spindrift.Leaderboards;

/// <summary>A tournament's step of the lobby's queue. It waits until it is due and runs once per visit.</summary>
public abstract class AbstractTournamentIdleScenario : AbstractScenarioItem, IInjectableOf<BaseTournamentController>
{
    LobbyIdleScenario? idle;
    /// <summary>
    /// Set as soon as the step is queued, not only when it has run, so repeated state changes can't
    /// queue it twice. Enable clears it for the next visit.
    /// </summary>
    bool fired;

    public override bool IsRemovable => true;

    protected virtual bool IsHighPriority => false;

    protected BaseTournamentController controller { get; private set; } = null!;

    public virtual void Inject(BaseTournamentController value)
    {
        (controller, idle) = (value, S.DI<LobbyIdleScenario>());
        controller.CurrentStateChanged += OnTournamentStateChange;
    }

    public sealed override void Execute()
    {
        fired = true;
        ExecuteInternal();
    }

    protected abstract void ExecuteInternal();

    protected override void Enable()
    {
        fired = false;
        TryFire();
    }

    /// <summary>
    /// The object may be destroyed before it was injected, so the controller can still be null
    /// here.
    /// </summary>
    protected override void Destroyed() => controller?.CurrentStateChanged -= OnTournamentStateChange;

    void TryFire()
    {
        if (fired || controller is null || !Life.Alive(idle)) return;
        fired = true;
        idle.AddIdle(this, IsHighPriority);
    }

    void OnTournamentStateChange(BaseTournamentController.States previous)
    {
        // A step that could not be queued earlier gets another chance. For one already queued this
        // does nothing, and LookAgain has the queue check the conditions, which depend on the
        // state.
        TryFire();
        idle?.LookAgain();
    }
}

public sealed class IntroductionTournamentIdleScenario : AbstractTournamentIdleScenario
{
    protected override bool IsHighPriority => true;

    public override bool CheckCondition() => controller.IsIntroduction;

    protected override void ExecuteInternal() => controller.OpenIntroduction(FinishExecute);
}

public sealed class StartConversationTournamentIdleScenario : AbstractTournamentIdleScenario
{
    public override bool CheckCondition() => controller.NeedToShowStartConversation;

    protected override void ExecuteInternal() => controller.ShowStartConv(FinishExecute);
}

public sealed class LeaderboardTournamentIdleScenario : AbstractTournamentIdleScenario
{
    /// <summary>
    /// Due for either of two reasons: a reward is waiting, or the player's place changed. Opening
    /// the popup clears only the second.
    /// </summary>
    public override bool CheckCondition() => controller.IsRewarding || controller.ShowLeaderboard;

    protected override void ExecuteInternal() => controller.OpenLeaderboardPopup(closed: FinishExecute);
}

public sealed class LeagueUpdateTournamentIdleScenario : AbstractTournamentIdleScenario
{
    public override bool CheckCondition() => controller.IsLeagueUpdate;

    protected override void ExecuteInternal() => controller.OpenLeagueUpdatePopup(closed: FinishExecute);
}

public sealed class FinishConversationTournamentIdleScenario : AbstractTournamentIdleScenario
{
    public override bool CheckCondition() => controller.NeedToShowFinishConversation;

    protected override void ExecuteInternal() => controller.ShowFinishConv(FinishExecute);
}

/// <summary>Passes the tournament on to each of its scenarios.</summary>
public sealed class TournamentIdleScenarioContainer : Component, IInjectableOf<BaseTournamentController>
{
    public List<IInjectableOf<BaseTournamentController>> scenarious = [];

    public void Inject(BaseTournamentController value)
    {
        foreach (var scenario in scenarious) scenario.Inject(value);
    }
}
