namespace Spindrift.Dormant;

/// <summary>For the last state of an animation that plays once: its animator is switched off there, and costs nothing more.</summary>
public sealed class DisableOnUpdateStateBehaviour : StateBehaviour
{
    public override void OnStateUpdate(Animator animator, StateInfo info) => animator.Enabled = false;
}
