namespace Spindrift.Engine;

/// <summary>Something that the player operates. It keeps the state; drawing it is up to other components.</summary>
public abstract class Control : Component, IPressHandler
{
    sealed class Listeners
    {
        public Action<Control>? Touched;
    }

    double _changed = double.NegativeInfinity;

    /// <summary>Raised when a finger comes down on any control of the running game, usable or not.</summary>
    public static event Action<Control> Touched
    {
        add => Game.Shared<Listeners>().Touched += value;
        remove => Game.Shared<Listeners>().Touched -= value;
    }

    /// <summary>Whether it reacts and looks usable. Either way it keeps touches from what lies behind.</summary>
    public bool Interactable = true;

    /// <summary>What the mouse lights up, if that is not its own object with all that lies below it.</summary>
    public SceneObject? Face;

    /// <summary>Name of the sound when a finger comes down on it; null for the usual one.</summary>
    public string? TapSound;

    /// <summary>Whether it is on and interactable, and so is every group around it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!Interactable || !IsOn) return false;
            for (var o = Object; o != null; o = o.Parent)
                if (o.Group is { Enabled: true, Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>Whether the mouse lights it up.</summary>
    protected internal virtual bool LooksUsable => IsUsable;

    /// <summary>Whether a finger is holding it down.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>Unscaled seconds since it was last pressed or released.</summary>
    public float SincePressChange => (float)Math.Min(1e6, Time.UnscaledNow - _changed);

    void IPressHandler.Press(Pointer finger)
    {
        Events.Tell(Game.Shared<Listeners>().Touched, this);
        if (!IsUsable) return;
        SetPressed(true);
        Pressed(finger);
    }

    void IPressHandler.Release(Pointer finger) => SetPressed(false);

    void IPressHandler.Leave(Pointer finger) => SetPressed(false);

    void IPressHandler.Return(Pointer finger) => SetPressed(IsUsable);

    protected virtual void Pressed(Pointer finger) { }

    protected internal override void Disable() => SetPressed(false);

    void SetPressed(bool pressed)
    {
        if (IsPressed == pressed) return;
        IsPressed = pressed;
        _changed = Time.UnscaledNow;
    }
}
