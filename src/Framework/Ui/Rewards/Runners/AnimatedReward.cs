namespace Spindrift.Framework;

/// <summary>Flies the rewards that are described on its object and below it, and tells when they have landed.</summary>
public sealed class AnimatedReward : Component
{
    public void Play(Action? callback = null) => Run(Flights(callback));

    IEnumerator Flights(Action? callback)
    {
        yield return (Object.Get<SceneborneToDestinationTween>() ?? Object.AddNew<SceneborneToDestinationTween>()).Run();
        Events.Tell(callback);
    }
}
