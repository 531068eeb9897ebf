namespace Spindrift.Dormant;

/// <summary>Makes a bird that has landed either peck or take off, at random.</summary>
public sealed class BirdEatStateMachine : StateBehaviour
{
    public override void OnStateEnter(Animator animator, StateInfo info) => animator.SetTrigger(IdleDice.Below(2) == 0 ? "eat" : "lift");
}

/// <summary>Makes a bird fly off to the right once it has taken off.</summary>
public sealed class BirdLiftStateMachine : StateBehaviour
{
    public override void OnStateExit(Animator animator, StateInfo info) =>
        animator.Object.MoveTo(animator.Object.WorldPosition with { X = 30 }, 5, inWorld: true).Ease(Ease.SineInOut);
}
