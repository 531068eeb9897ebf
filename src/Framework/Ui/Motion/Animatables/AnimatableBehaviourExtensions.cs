using System.Collections;

namespace Spindrift.Framework;

public static class AnimatableBehaviourExtensions
{
    /// <summary>
    /// Starts the animation and waits for its end, but no longer than so many seconds of game time; it plays on after that.
    /// Nobody waits for a behaviour that is destroyed.
    /// </summary>
    public static IEnumerator PlayAsync(this IAnimatableBehaviour behaviour, string animationName, float threshold = 2)
    {
        var isOver = false;
        behaviour.AddAnimationCallback(() => isOver = true, animationName);
        behaviour.StartAnimation(animationName);
        for (var waited = 0f; waited < threshold && !isOver && Life.Alive(behaviour); waited += Time.Delta) yield return null;
    }

    /// <summary>Starts the animation and waits until none at all is playing. Over at once without a behaviour or a name.</summary>
    public static IEnumerator PlayUntilStill(this IAnimatableBehaviour? behaviour, string? animationName)
    {
        if (string.IsNullOrEmpty(animationName) || !Life.Alive(behaviour)) yield break;
        behaviour.StartAnimation(animationName);
        while (Life.Alive(behaviour) && behaviour.IsAnimationRunned) yield return null;
    }
}
