using System.Collections;

namespace Spindrift.Engine;

/// <summary>
/// A piece of behaviour on a scene object. Its public fields are its settings, set before it wakes.
/// The game calls the overridable methods below in the order in which they stand here.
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

    /// <summary>Whether it is enabled, awake, and on an active object.</summary>
    public bool IsOn { get; internal set; }

    internal bool IsAwake, IsWaking, IsStarted, HasRoutines;
    internal Hooks Hooks;
    internal List<Follower>? Followers;

    /// <summary>Called once, as soon as the object becomes active, even when the component is disabled.</summary>
    protected internal virtual void Wake() { }

    protected internal virtual void Enable() { }

    /// <summary>Called once, at the beginning of a later frame, before the first update.</summary>
    protected internal virtual void Start() { }

    /// <summary>Called in each logic frame before physics moves the bodies.</summary>
    protected internal virtual void FixedStep() { }

    protected internal virtual void Update() { }

    /// <summary>Called after every update and every routine of the frame.</summary>
    protected internal virtual void LateUpdate() { }

    /// <summary>Called when no camera sees anything of the object any more.</summary>
    protected internal virtual void LeftView() { }

    /// <summary>
    /// Called when the game is paused or goes on. On a phone this comes together with <see cref="Focused"/>, in either order.
    /// </summary>
    protected internal virtual void Paused(bool paused) { }

    /// <summary>Called when the game's window gains or loses the focus.</summary>
    protected internal virtual void Focused(bool focused) { }

    /// <summary>Called when the application is about to end, before anything is disabled or destroyed.</summary>
    protected internal virtual void Quitting() { }

    protected internal virtual void Disable() { }

    /// <summary>Called when it is destroyed, after everything destroyed along with it has been disabled.</summary>
    protected internal virtual void Destroyed() { }

    /// <summary>A new component of the same class with the same settings, to be added to an object.</summary>
    public Component Copy() => new Copier().Single(this);

    /// <summary>Starts a routine that ends when this component's object is deactivated. Its first step runs at once.</summary>
    public Routine Run(IEnumerator steps) => Game.Current.Routines.Begin(this, steps);

    public void StopRoutines() => Object?.Game?.Routines.StopAll(this);
}
