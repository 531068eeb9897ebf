/*
 * Turns descriptions into flights and waits until they have all ended. Every entry point leads to
 * Fly, which first builds and configures the whole batch and then runs it; each flight gets its
 * view from Take. Run starts the batch as a routine of this component, while a caller of RunAsync
 * decides itself what drives the enumerator.
 */
namespace Spindrift.Framework;

/// <summary>
/// Flies rewards out of a popup that may close immediately. Flights started while the game is paused continue during the pause.
/// </summary>
public sealed class ImmortalToDestinationTween : Component
{
    /// <summary>Configures a flight before it starts. Receives the index of its description and the flight.</summary>
    public delegate void Setup(int index, ToDestinationTween tween);

    public Routine Run(IReadOnlyList<FlyingRewardDescriptionComponent> targets) => Run(RunAsync(targets));

    public IEnumerator RunAsync(IReadOnlyList<FlyingRewardDescriptionComponent> targets) => RunAsync(null, targets);

    public IEnumerator RunAsync(Setup? configurator, IReadOnlyList<FlyingRewardDescriptionComponent> source) =>
        Fly(configurator, source, skipSetActive: false);

    public IEnumerator RunWithSkipSetActiveAsync(Setup? configurator, IReadOnlyList<FlyingRewardDescriptionComponent> source) =>
        Fly(configurator, source, skipSetActive: true);

    protected override void Wake() => ComponentProvider.RegisterComponent(typeof(ImmortalToDestinationTween), this);

    IEnumerator Fly(Setup? configurator, IReadOnlyList<FlyingRewardDescriptionComponent> source, bool skipSetActive)
    {
        var tweens = new List<ToDestinationTween>();
        foreach (var (index, description) in source.Index())
        {
            // An amount of 3 makes three flights with the same index; 0 or less makes none.
            for (var i = 0; i < description.amount; i++)
            {
                var tween = new ToDestinationTween().Init(description)
                    .SetFactoryMethod(() => Take(description)).SetDisposeMethod(static flown => flown.Destroy());
                // Called after the factory and dispose methods are set, so that a configurator can
                // replace them.
                configurator?.Invoke(index, tween);
                tweens.Add(tween);
            }
        }
        // Read once, so the whole batch keeps one clock even if the time scale changes during the
        // flight.
        var unscaled = Time.Scale == 0;
        yield return this.WaitAll(tweens, tween => tween.Run(unscaled, skipSetActive));
    }

    SceneObject? Take(FlyingRewardDescriptionComponent description)
    {
        // The description may be destroyed before its flight asks for a view.
        if (description.Live()?.Object is not { } view) return null;
        // The search for a canvas starts at the parent, so one on the view itself is not chosen.
        var parent = view.Box is null ? Object.Parent : view.Parent?.GetAbove<Canvas>()?.Object;
        var flying = FlightLayer.Lift(view, parent, description.clone);
        flying.ActiveSelf = true;
        return flying;
    }
}
