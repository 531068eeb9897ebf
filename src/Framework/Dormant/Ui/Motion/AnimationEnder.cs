using System.Globalization;

namespace Spindrift.Dormant;

/// <summary>Base of state behaviours that end an animation started by name on the same animator.</summary>
public abstract class AnimationEnder : StateBehaviour
{
    protected static void Stop(Animator animator, string name) => animator.Object.Get<IAnimatableBehaviour>()?.StopAnimation(name);

    protected static void Stop(Animator animator, int hash) => Stop(animator, hash.ToString(CultureInfo.InvariantCulture));
}

/// <summary>Ends the animation started by the state's short name, when the state is left.</summary>
public sealed class AnimatablePopupBehaviour : AnimationEnder
{
    public override void OnStateExit(Animator animator, StateInfo info) => Stop(animator, info.State.ShortNameHash);
}

/// <summary>Ends the animation started by the state's full path, when the state is entered.</summary>
public sealed class AnimatableStopOnEnterPopupBehaviour : AnimationEnder
{
    public override void OnStateEnter(Animator animator, StateInfo info) => Stop(animator, info.State.FullPathHash);
}

/// <summary>Ends the animation of a given name, when the state is left.</summary>
public sealed class AnimatableStopOnExitStateBehaviour : AnimationEnder
{
    public string stopAnimationName = "";

    public override void OnStateExit(Animator animator, StateInfo info) => Stop(animator, stopAnimationName);
}
