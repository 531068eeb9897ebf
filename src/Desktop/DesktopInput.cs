/*
 * Turns the state of mouse and keyboard into touches, a pointer, text and key presses. Poll
 * replaces the pointer and the touch, but adds wheel, text and keys to what is already there.
 * Readers look at the properties after it, and EndFrame then clears what was gathered, so calling
 * it before they have read loses input. There is at most one touch at a time.
 */
using System.Numerics;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>Mouse and keyboard. The mouse is finger 0 while its left button is held.</summary>
public sealed class DesktopInput(DesktopWindow window) : IInput
{
    /// <summary>Keys that repeat while they are held.</summary>
    static readonly KeyboardKey[] s_repeating =
        [KeyboardKey.Backspace, KeyboardKey.Delete, KeyboardKey.Left, KeyboardKey.Right, KeyboardKey.Up, KeyboardKey.Down];

    /// <summary>A larger jump of the mouse, in pixels, is a finger on a touch screen that presses elsewhere.</summary>
    const float Jump = 40;

    readonly List<Touch> _touches = new(1);
    bool _isMouse;
    /// <summary>
    /// One bit per key, at the key's own number. Numbers must stay below 32, because a shift of a
    /// uint by 32 wraps round to bit 0.
    /// </summary>
    uint _pressed;
    bool _hadAlt, _ignoresButton;

    public IReadOnlyList<Touch> Touches => _touches;

    public Vector2 Pointer { get; private set; }

    public Vector2? Mouse => _isMouse && window.HasFocus && Raylib.IsCursorOnScreen() ? Pointer : null;

    public float Wheel { get; private set; }

    public string Typed { get; private set; } = "";

    public bool WasPressed(Key key) => (_pressed >> (int)key & 1) != 0;

    public void Poll()
    {
        var mouse = Raylib.GetMousePosition() * window.PixelsPerUnit;
        // Raylib counts down from the top edge, this up from the bottom: in a window 720 high, 20
        // becomes 700.
        var at = new Vector2(mouse.X, window.Height - mouse.Y);
        var moved = at - Pointer;
        Pointer = at;
        PollButton(at, moved);
        // Movement without a touch counts as a mouse. A touch that begins 300 pixels from the last
        // place counts as a finger, and Mouse is then null until the pointer moves without a
        // touch.
        if (_touches.Count == 0) _isMouse |= moved != Vector2.Zero;
        else if (_touches[0].Phase == TouchPhase.Began && moved.Length() > Jump) _isMouse = false;
        Wheel += Raylib.GetMouseWheelMove();
        for (var c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed()) Typed += char.ConvertFromUtf32(c);
        // The queue also holds keys that have been released already.
        var hasAlt = Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt);
        // Alt counts when it was down at the last poll, is down now or comes earlier in the queue,
        // so a quick Alt+Enter works even after both keys are up.
        _hadAlt |= hasAlt;
        for (var code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            var key = (KeyboardKey)code;
            _hadAlt |= key is KeyboardKey.LeftAlt or KeyboardKey.RightAlt;
            if (key == KeyboardKey.F11 || _hadAlt && key is KeyboardKey.Enter or KeyboardKey.KpEnter)
                window.IsFullScreen = !window.IsFullScreen;
            else
                Press(key);
        }
        _hadAlt = hasAlt;
        foreach (var code in s_repeating)
            if (Raylib.IsKeyPressedRepeat(code)) Press(code);
    }

    public void EndFrame()
    {
        _pressed = 0;
        Wheel = 0;
        Typed = "";
        if (_touches.Count == 0) return;
        // A finished touch stays in the list until here, so that one frame can see its end.
        if (_touches[0].Phase is TouchPhase.Ended or TouchPhase.Cancelled) _touches.Clear();
        else _touches[0] = _touches[0] with { Phase = TouchPhase.Resting, Moved = Vector2.Zero };
    }

    void Press(KeyboardKey code)
    {
        Key? key = code switch
        {
            KeyboardKey.Escape => Key.Escape,
            KeyboardKey.Enter or KeyboardKey.KpEnter => Key.Enter,
            KeyboardKey.Space => Key.Space,
            KeyboardKey.Backspace => Key.Backspace,
            KeyboardKey.Delete => Key.Delete,
            KeyboardKey.Left => Key.Left,
            KeyboardKey.Right => Key.Right,
            KeyboardKey.Up => Key.Up,
            KeyboardKey.Down => Key.Down,
            KeyboardKey.Home => Key.Home,
            KeyboardKey.End => Key.End,
            KeyboardKey.Tab => Key.Tab,
            KeyboardKey.S => Key.S,
            KeyboardKey.F12 => Key.F12,
            _ => null,
        };
        if (key != null) _pressed |= 1u << (int)key;
    }

    void PollButton(Vector2 at, Vector2 moved)
    {
        var held = (bool)Raylib.IsMouseButtonDown(MouseButton.Left);
        if (_touches.Count == 0)
        {
            // A click that brings the window back must not press anything in it.
            _ignoresButton = held && (_ignoresButton || window.IsReturning);
            // A click that the window reports starts a touch even when the button is up again; the
            // next poll then ends it.
            if (!_ignoresButton && !window.IsReturning && (held || window.WasClicked))
                _touches.Add(new Touch(0, at, Vector2.Zero, TouchPhase.Began));
            return;
        }
        var phase = !held ? window.IsReturning ? TouchPhase.Cancelled : TouchPhase.Ended
            : moved != Vector2.Zero ? TouchPhase.Moved
            : TouchPhase.Resting;
        _touches[0] = new Touch(0, at, moved, phase);
    }
}
