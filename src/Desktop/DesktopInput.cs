using System.Numerics;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>Mouse and keyboard. The mouse is finger 0 while its left button is held.</summary>
public sealed class DesktopInput(DesktopWindow window) : IInput
{
    static readonly (Key Key, KeyboardKey Code, bool Repeats)[] s_keys =
    [
        (Key.Escape, KeyboardKey.Escape, false), (Key.Enter, KeyboardKey.Enter, false), (Key.Enter, KeyboardKey.KpEnter, false),
        (Key.Space, KeyboardKey.Space, false), (Key.Tab, KeyboardKey.Tab, false), (Key.S, KeyboardKey.S, false),
        (Key.F12, KeyboardKey.F12, false), (Key.Backspace, KeyboardKey.Backspace, true), (Key.Delete, KeyboardKey.Delete, true),
        (Key.Left, KeyboardKey.Left, true), (Key.Right, KeyboardKey.Right, true), (Key.Up, KeyboardKey.Up, true),
        (Key.Down, KeyboardKey.Down, true), (Key.Home, KeyboardKey.Home, false), (Key.End, KeyboardKey.End, false),
    ];

    readonly List<Touch> _touches = new(1);
    uint _pressed;

    public IReadOnlyList<Touch> Touches => _touches;

    public Vector2 Pointer { get; private set; }

    public float Wheel { get; private set; }

    public string Typed { get; private set; } = "";

    public bool WasPressed(Key key) => (_pressed >> (int)key & 1) != 0;

    public void Poll()
    {
        var mouse = Raylib.GetMousePosition();
        var at = new Vector2(mouse.X, window.Height - mouse.Y);
        var moved = at - Pointer;
        Pointer = at;
        PollButton(at, moved);
        Wheel += Raylib.GetMouseWheelMove();
        for (var c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed()) Typed += char.ConvertFromUtf32(c);
        foreach (var (key, code, repeats) in s_keys)
            if (Raylib.IsKeyPressed(code) || repeats && Raylib.IsKeyPressedRepeat(code)) _pressed |= 1u << (int)key;
    }

    public void EndFrame()
    {
        _pressed = 0;
        Wheel = 0;
        Typed = "";
        if (_touches.Count == 0) return;
        if (_touches[0].Phase is TouchPhase.Ended or TouchPhase.Cancelled) _touches.Clear();
        else _touches[0] = _touches[0] with { Phase = TouchPhase.Resting, Moved = Vector2.Zero };
    }

    void PollButton(Vector2 at, Vector2 moved)
    {
        var held = (bool)Raylib.IsMouseButtonDown(MouseButton.Left);
        if (_touches.Count == 0)
        {
            if (held) _touches.Add(new Touch(0, at, Vector2.Zero, TouchPhase.Began));
            return;
        }
        var phase = !held ? TouchPhase.Ended : moved != Vector2.Zero ? TouchPhase.Moved : TouchPhase.Resting;
        _touches[0] = new Touch(0, at, moved, phase);
    }
}
