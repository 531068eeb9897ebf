namespace Spindrift.Dormant;

/// <summary>How a look comes or goes; the view knows which of the two. This one does it at once.</summary>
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

/// <summary>Puts a figure into a state whose clip loops.</summary>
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
