namespace Spindrift.Dormant;

/// <summary>A bird that has landed pecks or takes off, as it likes.</summary>
public sealed class BirdEatStateMachine : StateBehaviour
{
    public override void OnStateEnter(Animator animator, StateInfo info) => animator.SetTrigger(IdleDice.Below(2) == 0 ? "eat" : "lift");
}

/// <summary>Once it is up, it flies off to the right.</summary>
public sealed class BirdLiftStateMachine : StateBehaviour
{
    public override void OnStateExit(Animator animator, StateInfo info) =>
        animator.Object.MoveTo(animator.Object.WorldPosition with { X = 30 }, 5, inWorld: true).Ease(Ease.SineInOut);
}
