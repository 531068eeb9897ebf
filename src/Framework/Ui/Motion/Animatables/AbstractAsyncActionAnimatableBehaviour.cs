using System.Collections;

namespace Spindrift.Framework;

/// <summary>One animation as an action that takes its time, however long.</summary>
public class AbstractAsyncActionAnimatableBehaviour : AbstractAsyncAction
{
    public string animationName = "";
    public AbstractAnimatableBehaviour? animatable;

    public override IEnumerator Do()
    {
        if (Life.Alive(animatable)) yield return animatable.PlayAsync(animationName, float.PositiveInfinity);
    }
}
