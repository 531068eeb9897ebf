using System.Collections;

namespace Spindrift.Engine;

/// <summary>
/// A piece of behaviour on a scene object. Its public fields are its settings, set before it wakes;
/// the overridable hooks below are called by the running game, in the order in which they stand here.
/// </summary>
public abstract class Component : EngineObject
{
    bool _enabled = true;

    public SceneObject Object { get; internal set; } = null!;

    public Game Game => Object?.Game ?? throw new InvalidOperationException($"{GetType().Name} is not part of a running game");

    /// <summary>The component's own switch; it works only while its object is active as well.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            if (IsAwake) Object.Refresh(this);
        }
    }

    /// <summary>Enabled, awake, and on an active object.</summary>
    public bool IsOn { get; internal set; }

    internal bool IsAwake, IsWaking, IsStarted, HasRoutines;
    internal Hooks Hooks;
    internal List<Follower>? Followers;

    /// <summary>Once, inside the call that first makes the object active, even when the component is disabled.</summary>
    protected internal virtual void Wake() { }

    protected internal virtual void Enable() { }

    /// <summary>Once, at the beginning of a later frame, before the first update.</summary>
    protected internal virtual void Start() { }

    /// <summary>Each logic frame before physics moves the bodies.</summary>
    protected internal virtual void FixedStep() { }

    protected internal virtual void Update() { }

    /// <summary>After every update and every routine of the frame.</summary>
    protected internal virtual void LateUpdate() { }

    /// <summary>Something drawn on the object was seen before, and now no camera sees any of it.</summary>
    protected internal virtual void LeftView() { }

    /// <summary>The game stands still, or goes on. On a phone this comes together with <see cref="Focused"/>, in either order.</summary>
    protected internal virtual void Paused(bool paused) { }

    /// <summary>The player turned to the game, or away from it.</summary>
    protected internal virtual void Focused(bool focused) { }

    /// <summary>The application is about to end; nothing has been disabled or destroyed yet.</summary>
    protected internal virtual void Quitting() { }

    protected internal virtual void Disable() { }

    /// <summary>Everything in the tree that goes with this component has been disabled by now.</summary>
    protected internal virtual void Destroyed() { }

    /// <summary>A fresh component of the same class with the same settings, to be added to an object.</summary>
    public Component Copy() => new Copier().Single(this);

    /// <summary>Starts a routine that lives as long as this component's object is active. Its first step runs at once.</summary>
    public Routine Run(IEnumerator steps) => Game.Current.Routines.Begin(this, steps);

    public void StopRoutines() => Object?.Game?.Routines.StopAll(this);
}
