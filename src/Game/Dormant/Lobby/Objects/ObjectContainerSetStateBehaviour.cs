namespace Spindrift.Dormant;

/// <summary>Shows or hides a look, depending on whether the view is active. This base class does so at once.</summary>
public class ObjectContainerSetStateBehaviour : Component
{
    public virtual IEnumerator SetState(AbstractObjectContainerStateView view)
    {
        yield break;
    }
}

public sealed class ObjectContainerSetStateAlphaBehaviour : ObjectContainerSetStateBehaviour
{
    public float time = 1, minAlpha = 0.4f;

    public override IEnumerator SetState(AbstractObjectContainerStateView view) => PlinthExtensions.TweenAlpha(
        view.IsActive ? minAlpha : 1, view.IsActive ? 1 : minAlpha, time, unscaled: true, view.StateVisibilitySetter);
}

/// <summary>Plays a looping animation of a figure.</summary>
public sealed class ObjectContainerSetDefaultStateSinewBehaviour : ObjectContainerSetStateBehaviour
{
    public string animationName = "Idle";
    public Animator? skeletonAnimation;

    public override IEnumerator SetState(AbstractObjectContainerStateView view)
    {
        skeletonAnimation.Live()?.Play(animationName);
        yield break;
    }
}
