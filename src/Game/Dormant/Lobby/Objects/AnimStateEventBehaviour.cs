/*
 * Passes animator callbacks on as events, with the behaviour itself as the argument, so that one
 * handler can serve several states.
 */
namespace Spindrift.Dormant;

/// <summary>Reports that its state has been entered, after any fade into it, and that it has been left.</summary>
public sealed class AnimStateEventBehaviour : StateBehaviour
{
    bool _isEntering;

    public event Action<AnimStateEventBehaviour>? StateEnteredEvent, StateExitedEvent;

    public override void OnStateEnter(Animator animator, StateInfo info) => _isEntering = true;

    public override void OnStateUpdate(Animator animator, StateInfo info)
    {
        // Entry is reported at the first update outside a transition, and clearing the flag keeps
        // later updates from repeating it.
        if (!_isEntering || animator.IsInTransition) return;
        _isEntering = false;
        Events.Tell(StateEnteredEvent, this);
    }

    /// <summary>
    /// Does not look at _isEntering, so a state left during its fade in reports an exit without an
    /// entry.
    /// </summary>
    public override void OnStateExit(Animator animator, StateInfo info) => Events.Tell(StateExitedEvent, this);
}

public sealed class AnimSubMachineEventBehaviour : StateBehaviour
{
    public event Action<AnimSubMachineEventBehaviour>? SubMachineEntered, OnSubMachineExited;

    public override void OnStateMachineEnter(Animator animator, SubMachine machine) => Events.Tell(SubMachineEntered, this);

    public override void OnStateMachineExit(Animator animator, SubMachine machine) => Events.Tell(OnSubMachineExited, this);
}
