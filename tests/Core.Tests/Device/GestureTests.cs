/*
 * Plays scripted touches to a scale and a scroll gesture in one scene and compares what they tell.
 * The test class is itself the listener of both, and writes each call as a line into one list, so
 * the order between gestures is checked too.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class GestureTests : IDisposable, ScaleGesture.ScaleGestureListener, ScrollGesture.ScrollGestureListener
{
    readonly ScriptedInput _input = new();
    readonly TestGame _game;
    readonly List<string> _told = [];

    public GestureTests()
    {
        var (scale, scroll) = (new ScaleGesture(), new ScrollGesture());
        scale.addScaleGestureListener(this);
        scroll.addScrollGestureListener(this);
        // A missing listener must not disturb the gesture when it later tells the others.
        scroll.addScrollGestureListener(null);
        // A pixel is a hundredth of the world's unit.
        _game = TestGame.Start(() => new SceneObject { new Camera { HalfHeight = 9.6f }, scale, scroll }, new Devices { Input = _input });
    }

    public void Dispose() => _game.Dispose();

    void ScaleGesture.ScaleGestureListener.onScale(float s) => _told.Add(FormattableString.Invariant($"scale {s:0.##}"));

    void ScrollGesture.ScrollGestureListener.onMove(Vector2 d) => _told.Add(FormattableString.Invariant($"move {d.X:0.##} {d.Y:0.##}"));

    void ScrollGesture.ScrollGestureListener.onThrow(Vector2 d) => _told.Add(FormattableString.Invariant($"throw {d.X:0.##} {d.Y:0.##}"));

    /// <summary>
    /// Each touch gets a frame of its own; the gestures would otherwise not see the phases one
    /// after another.
    /// </summary>
    void Touch(float x, TouchPhase phase, int finger = 0)
    {
        _input.Touch(new Vector2(x, 500), phase, finger);
        _game.Step();
    }

    [Fact]
    public void A_finger_drags_and_throws_the_world()
    {
        // From 100 to 105 is 5 pixels, told as 0.05. The single pixel to 106 is too little to be
        // told, and lifting at 109 throws by the 3 pixels since then.
        Touch(100, TouchPhase.Began);
        Touch(105, TouchPhase.Moved);
        Touch(106, TouchPhase.Moved);
        Touch(106, TouchPhase.Resting);
        Touch(109, TouchPhase.Ended);
        Assert.Equal(["move 0.05 0", "throw 0.03 0"], _told);
        _game.Step();
        Touch(100, TouchPhase.Began);
        Touch(100, TouchPhase.Ended);
        Assert.Equal(2, _told.Count);
    }

    [Fact]
    public void Two_fingers_zoom_and_end_the_drag()
    {
        // The fingers start 80 pixels apart and come to 100, which is a scale of 1.25. The finger
        // that stays down moves on afterwards, but no drag is told.
        Touch(100, TouchPhase.Began);
        Touch(180, TouchPhase.Began, finger: 1);
        Touch(200, TouchPhase.Moved, finger: 1);
        Touch(200, TouchPhase.Ended, finger: 1);
        Touch(150, TouchPhase.Moved);
        Assert.Equal(["scale 1", "scale 1.25", "scale 1"], _told);
    }

    [Fact]
    public void Fingers_from_the_same_point_zoom_by_nothing_endless()
    {
        // The distance at the start is zero, so a ratio to it would be infinite; nothing may be
        // told.
        Touch(100, TouchPhase.Began);
        Touch(100, TouchPhase.Began, finger: 1);
        Touch(150, TouchPhase.Moved, finger: 1);
        Assert.Empty(_told);
    }
}
