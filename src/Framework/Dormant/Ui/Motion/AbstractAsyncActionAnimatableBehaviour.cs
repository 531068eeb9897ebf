namespace Spindrift.Dormant;

/// <summary>Plays one animation as an asynchronous action, however long it takes.</summary>
public class AbstractAsyncActionAnimatableBehaviour : AbstractAsyncAction
{
    public string animationName = "";
    public AbstractAnimatableBehaviour? animatable;

    public override IEnumerator Do()
    {
        if (animatable.Live() is not { } player) yield break;
        var playing = player.PlayAsync(animationName, float.PositiveInfinity);
        // Also stop when the animation has ended: not every behaviour calls back for every name, and there is no time limit.
        while (playing.MoveNext() && player.IsAnimationRunned) yield return null;
    }
}
