namespace Spindrift.Dormant;

/// <summary>One animation as an action that takes its time, however long.</summary>
public class AbstractAsyncActionAnimatableBehaviour : AbstractAsyncAction
{
    public string animationName = "";
    public AbstractAnimatableBehaviour? animatable;

    public override IEnumerator Do()
    {
        if (animatable.Live() is not { } player) yield break;
        var playing = player.PlayAsync(animationName, float.PositiveInfinity);
        // Not every behaviour calls back for every name, and there is no limit to end the wait.
        while (playing.MoveNext() && player.IsAnimationRunned) yield return null;
    }
}
