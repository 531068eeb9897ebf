namespace Spindrift.Dormant;

/// <summary>Disables the animator when this state begins. For the last state of an animation that plays once, to save its cost.</summary>
public sealed class DisableOnUpdateStateBehaviour : StateBehaviour
{
    public override void OnStateUpdate(Animator animator, StateInfo info) => animator.Enabled = false;
}
