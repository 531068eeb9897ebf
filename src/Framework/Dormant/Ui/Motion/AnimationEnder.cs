using System.Globalization;

namespace Spindrift.Dormant;

/// <summary>Goes with a state, and ends an animation of whoever plays the animator by name.</summary>
public abstract class AnimationEnder : StateBehaviour
{
    protected static void Stop(Animator animator, string name) => animator.Object.Get<IAnimatableBehaviour>()?.StopAnimation(name);

    protected static void Stop(Animator animator, int hash) => Stop(animator, hash.ToString(CultureInfo.InvariantCulture));
}

/// <summary>When the state is left, ends what was started by its short name.</summary>
public sealed class AnimatablePopupBehaviour : AnimationEnder
{
    public override void OnStateExit(Animator animator, StateInfo info) => Stop(animator, info.State.ShortNameHash);
}

/// <summary>When the state is entered, ends what was started by its full path.</summary>
public sealed class AnimatableStopOnEnterPopupBehaviour : AnimationEnder
{
    public override void OnStateEnter(Animator animator, StateInfo info) => Stop(animator, info.State.FullPathHash);
}

/// <summary>When the state is left, ends the animation of this name.</summary>
public sealed class AnimatableStopOnExitStateBehaviour : AnimationEnder
{
    public string stopAnimationName = "";

    public override void OnStateExit(Animator animator, StateInfo info) => Stop(animator, stopAnimationName);
}
