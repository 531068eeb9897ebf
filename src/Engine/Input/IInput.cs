using System.Numerics;

namespace Spindrift.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Resting,
    Ended,
    Cancelled,
}

/// <summary>A finger on the screen, or the mouse as finger 0. Places are in pixels from the lower left corner.</summary>
public readonly record struct Touch(int Finger, Vector2 At, Vector2 Moved, TouchPhase Phase);

public enum Key
{
    Escape,
    Enter,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Tab,
    S,
    F12,
}

public interface IInput
{
    IReadOnlyList<Touch> Touches { get; }

    Vector2 Pointer { get; }

    /// <summary>Where the mouse is while it is over the window. A finger on a touch screen is none, and leaves none behind.</summary>
    Vector2? Mouse { get; }

    /// <summary>Wheel steps since the last frame.</summary>
    float Wheel { get; }

    /// <summary>Characters typed since the last frame.</summary>
    string Typed { get; }

    bool WasPressed(Key key);

    /// <summary>Reads the devices; called once per drawn frame.</summary>
    void Poll();

    /// <summary>Forgets presses and releases, which count for one logic frame only.</summary>
    void EndFrame();
}

/// <summary>Input that is set by code, for tests.</summary>
public sealed class ScriptedInput : IInput
{
    readonly List<Touch> _touches = [];
    readonly HashSet<Key> _pressed = [];

    public IReadOnlyList<Touch> Touches => _touches;

    public Vector2 Pointer { get; private set; }

    public Vector2? Mouse { get; set; }

    public float Wheel { get; set; }

    public string Typed { get; set; } = "";

    public bool WasPressed(Key key) => _pressed.Contains(key);

    public void Press(Key key) => _pressed.Add(key);

    /// <summary>Sets where a finger is and what it does in the next frame.</summary>
    public void Touch(Vector2 at, TouchPhase phase, int finger = 0)
    {
        var moved = _touches.Exists(t => t.Finger == finger) ? at - _touches.Find(t => t.Finger == finger).At : Vector2.Zero;
        _touches.RemoveAll(t => t.Finger == finger);
        _touches.Add(new Touch(finger, at, moved, phase));
        if (finger == 0) Pointer = at;
    }

    public void Poll() { }

    public void EndFrame()
    {
        _pressed.Clear();
        Typed = "";
        Wheel = 0;
        _touches.RemoveAll(static t => t.Phase is TouchPhase.Ended or TouchPhase.Cancelled);
        for (var i = 0; i < _touches.Count; i++) _touches[i] = _touches[i] with { Phase = TouchPhase.Resting, Moved = Vector2.Zero };
    }
}
