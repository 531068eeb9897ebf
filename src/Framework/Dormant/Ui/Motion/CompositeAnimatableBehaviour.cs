/*
 * Routes the start, stop and callback calls for an animation name to one child behaviour, which
 * PlayerOf takes from Map or else from the default. Map is built from the settings once, while
 * IsAnimationRunned and Inject read the settings directly, so later changes to the settings reach
 * those two but not the routing.
 */
namespace Spindrift.Dormant;

/// <summary>Passes each animation to the behaviour assigned to its name.</summary>
public sealed class CompositeAnimatableBehaviour : AbstractAnimatableBehaviour, IInjectableOf<IHoldProvider>
{
    public sealed class Settings
    {
        public AbstractAnimatableBehaviour? animatable;
        public string[] animations = [];
    }

    /// <summary>Plays names without an assigned behaviour. Callbacks are passed to it for the empty name only.</summary>
    public AbstractAnimatableBehaviour? defaultAnimatable;

    /// <summary>The behaviours by name, read once on first use. Names must be unique.</summary>
    public Settings[] settings = [];

    Dictionary<string, AbstractAnimatableBehaviour?>? _map;

    public IReadOnlyDictionary<string, AbstractAnimatableBehaviour?> Map
    {
        get
        {
            if (_map != null) return _map;
            _map = [];
            // Add throws if a name is listed twice.
            foreach (var entry in settings)
                foreach (var name in entry.animations) _map.Add(name, entry.animatable);
            return _map;
        }
    }

    /// <summary>
    /// True while any child plays, whichever name started it.
    /// </summary>
    public override bool IsAnimationRunned => Runs(defaultAnimatable) || Array.Exists(settings, static entry => Runs(entry.animatable));

    public override void StartAnimation(string animationName) => PlayerOf(animationName)?.StartAnimation(animationName);

    public override void StopAnimation(string animationName) => PlayerOf(animationName)?.StopAnimation(animationName);

    public override void AddAnimationCallback(Action callback, string animationName)
    {
        if (string.IsNullOrEmpty(animationName) || Map.ContainsKey(animationName))
            PlayerOf(animationName)?.AddAnimationCallback(callback, animationName);
    }

    public void Inject(IHoldProvider holdProvider)
    {
        foreach (var entry in settings) (entry.animatable as IInjectableOf<IHoldProvider>)?.Inject(holdProvider);
    }

    /// <summary>
    /// A listed name does not fall back to the default: if its behaviour is missing or no longer
    /// live, the result is null and the call does nothing.
    /// </summary>
    AbstractAnimatableBehaviour? PlayerOf(string name) =>
        (!string.IsNullOrEmpty(name) && Map.TryGetValue(name, out var listed) ? listed : defaultAnimatable).Live();

    static bool Runs(AbstractAnimatableBehaviour? child) => child.Live() is { IsAnimationRunned: true };
}
