namespace Spindrift.Framework;

/// <summary>Flies the rewards described on and below its object, and reports when they have landed.</summary>
public sealed class AnimatedReward : Component
{
    public void Play(Action? callback = null) => Run(Flights(callback));

    IEnumerator Flights(Action? callback)
    {
        yield return (Object.Get<SceneborneToDestinationTween>() ?? Object.AddNew<SceneborneToDestinationTween>()).Run();
        Events.Tell(callback);
    }
}
