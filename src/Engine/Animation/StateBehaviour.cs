namespace Spindrift.Engine;

/// <summary>
/// Code that belongs to a state or a sub-machine of one animator. In a cross-fade the new state is entered at the beginning, the
/// old one is left at the end, and both are updated between. Rebinding or deactivating the animator does not leave the state.
/// </summary>
public abstract class StateBehaviour
{
    public virtual void OnStateEnter(Animator animator, StateInfo info) { }

    public virtual void OnStateUpdate(Animator animator, StateInfo info) { }

    public virtual void OnStateExit(Animator animator, StateInfo info) { }

    public virtual void OnStateMachineEnter(Animator animator, SubMachine machine) { }

    public virtual void OnStateMachineExit(Animator animator, SubMachine machine) { }
}
