namespace Spindrift.Framework;

public static class AnimatableBehaviourExtensions
{
    /// <summary>
    /// Plays an animation and waits for its end, or for a limited time in game seconds, after which it continues. Does not wait for a
    /// destroyed behaviour.
    /// </summary>
    public static IEnumerator PlayAsync(this IAnimatableBehaviour behaviour, string animationName, float threshold = 2)
    {
        var isOver = false;
        behaviour.AddAnimationCallback(() => isOver = true, animationName);
        behaviour.StartAnimation(animationName);
        for (var waited = 0f; waited < threshold && !isOver && Life.Alive(behaviour); waited += Time.Delta) yield return null;
    }

    /// <summary>Starts an animation and waits until none is playing. Ends at once without a behaviour or a name.</summary>
    public static IEnumerator PlayUntilStill(this IAnimatableBehaviour? behaviour, string? animationName)
    {
        if (string.IsNullOrEmpty(animationName) || !Life.Alive(behaviour)) yield break;
        behaviour.StartAnimation(animationName);
        while (Life.Alive(behaviour) && behaviour.IsAnimationRunned) yield return null;
    }
}
