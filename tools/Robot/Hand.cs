using System.Numerics;

namespace Spindrift.Tools;

/// <summary>Works the pointer and the keys of the running game, and plays the frames that this takes.</summary>
/// <param name="frame">Plays one frame.</param>
public sealed class Hand(Action frame)
{
    readonly ScriptedInput _input = (ScriptedInput)Game.Current.Devices.Input;

    public void Tap(Vector2 at, int heldFrames = 0) => Drag(at, at, heldFrames);

    public void Drag(Vector2 from, Vector2 to, int frames)
    {
        Touch(from, TouchPhase.Began);
        for (var i = 1; i <= frames; i++) Touch(Vector2.Lerp(from, to, (float)i / frames), TouchPhase.Moved);
        Touch(to, TouchPhase.Ended);
    }

    public void TurnWheel(Vector2 at, float steps)
    {
        _input.Wheel = steps;
        Touch(at, TouchPhase.Cancelled);        // moves the pointer there and presses nothing
    }

    public void Press(Key key)
    {
        _input.Press(key);
        frame();
    }

    public void Write(string text)
    {
        _input.Typed = text;
        frame();
    }

    void Touch(Vector2 at, TouchPhase phase)
    {
        _input.Touch(at, phase);
        frame();
    }
}
