namespace Spindrift.Dormant;

/// <summary>
/// Plays an animation once for a new look, and puts other containers into certain states meanwhile. Then the figure returns to idle.
/// </summary>
public sealed class ObjectContainerSetStateSinewBehaviour : ObjectContainerSetStateBehaviour
{
    /// <summary>Seconds before the end of the animation at which the other containers change back.</summary>
    const float Lead = 0.1f;

    public sealed record States(string containerName, string stateName);

    public string animationName = "Idle", defaultAnimationName = "Idle";
    public List<States> states = [], defaultStates = [];
    public Animator? skeletonAnimation;

    public override IEnumerator SetState(AbstractObjectContainerStateView view)
    {
        if (!view.IsActive || skeletonAnimation.Live() is not { } figure) yield break;
        if (figure.Play(animationName))
        {
            Force(states);
            yield return Wait.Seconds((figure.Current?.State.Clip?.Seconds ?? 0) - Lead);
            Force(defaultStates);
            yield return Wait.Seconds(Lead);
        }
        if (Life.Alive(figure) && !figure.Play(defaultAnimationName)) figure.Rebind();
    }

    static void Force(List<States> wanted)
    {
        if (S.DI<ObjectViewSelectionUI>() is not { } selection) return;
        foreach (var (container, state) in wanted) selection.SetState(container, state, force: true);
    }
}
