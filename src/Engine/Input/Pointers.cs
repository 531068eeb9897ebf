using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Turns touches into presses, clicks and drags on what lies below them: first the user interface, then the world.</summary>
public sealed class Pointers
{
    /// <summary>How far a finger slides before it starts a drag, in canvas units.</summary>
    public const float Slack = 16;

    /// <summary>Seconds: long enough to see what is pressed.</summary>
    const float TapTime = 0.1f;

    readonly List<Pointer> _fingers = [];
    readonly Pointer _mouse = new(-1);
    Pointer? _tap;
    double _tapEnds;

    public static Pointers Current => Game.Shared<Pointers>();

    /// <summary>The fingers that are down.</summary>
    public IReadOnlyList<Pointer> Fingers => _fingers;

    internal void Update(Game game)
    {
        game.View.FitCanvases();
        Follow(game, game.Devices.Input);
        game.Hover.Follow(game, _fingers);
        game.Aim.Follow(game);
        if (Input.WasPressed(Key.Escape)) BackKey.Press();
        if (Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)) EnterKey.Press();
    }

    /// <summary>Lets a key press what lies at a pixel, as a finger would that is lifted a moment later. Not while another is down.</summary>
    public void Tap(Vector2 pixel)
    {
        if (_fingers.Count > 0) return;
        _tapEnds = Time.UnscaledNow + TapTime;
        Begin(Game.Current, _tap = new Pointer(-2), pixel);
    }

    /// <summary>Everything touchable under a pixel, from top to bottom.</summary>
    public static void Hits(Vector2 pixel, List<SceneObject> found) => HitTest.All(Game.Current, pixel, found);

    /// <summary>The object that would handle a touch at this pixel with this kind of handler.</summary>
    public static SceneObject? Receiver<T>(Vector2 pixel) where T : class
    {
        var game = Game.Current;
        game.View.FitCanvases();
        return Above<T>(HitTest.Top(game, pixel));
    }

    void Follow(Game game, IInput input)
    {
        foreach (var finger in _fingers) finger.IsSeen = false;
        for (var i = 0; i < input.Touches.Count; i++) Follow(game, input.Touches[i]);
        if (_tap != null) FollowTap(game, _tap);
        for (var i = _fingers.Count - 1; i >= 0; i--)
            if (!_fingers[i].IsSeen) End(_fingers[i], isClick: false);          // the device lost sight of it
        if (input.Wheel != 0) Turn(game, input);
    }

    void Follow(Game game, in Touch touch)
    {
        var finger = Find(touch.Finger);
        if (touch.Phase == TouchPhase.Began || finger is null)
        {
            if (finger != null) End(finger, isClick: false);
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled) return;
            Begin(game, finger = new Pointer(touch.Finger), touch.At);
            finger.IsSeen = true;
            return;
        }
        finger.IsSeen = true;
        finger.Moved = touch.At - finger.At;
        finger.At = touch.At;
        if (finger.IsDragging || finger.Moved != Vector2.Zero) Move(game, finger);
        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled)) return;
        if (!finger.IsDragging) finger.Target = HitTest.Top(game, finger.At);       // something may have opened over it meanwhile
        End(finger, isClick: touch.Phase == TouchPhase.Ended);
    }

    void FollowTap(Game game, Pointer tap)
    {
        tap.IsSeen = true;
        if (Time.UnscaledNow < _tapEnds) return;
        _tap = null;
        tap.Target = HitTest.Top(game, tap.At);
        End(tap, isClick: true);
    }

    Pointer? Find(int finger)
    {
        foreach (var known in _fingers)
            if (known.Finger == finger) return known;
        return null;
    }

    void Begin(Game game, Pointer finger, Vector2 at)
    {
        _fingers.Add(finger);
        finger.At = finger.Start = at;
        finger.MayClick = finger.IsOver = true;
        finger.Target = HitTest.Top(game, at);
        // A key means the button itself, wherever that has come.
        if (finger == _tap || (Hover.Pressable(finger.Target) is { } pressed && game.Aim.IsFor(pressed, at)))
        {
            finger.Pressed = Above<IPressHandler>(finger.Target);
            finger.Clicked = Above<IClickHandler>(finger.Target);
        }
        for (var o = Above<IDragHandler>(finger.Target); o != null; o = Above<IDragHandler>(o.Parent))
            o.Tell(finger, static (IDragHandler h, Pointer f) => h.Touch(f));
        finger.Pressed?.Tell(finger, static (IPressHandler h, Pointer f) => h.Press(f));
    }

    static void Move(Game game, Pointer finger)
    {
        if (finger.Dragged == null && Vector2.Distance(finger.At, finger.Start) > Slack * Screen.Scale) BeginDrag(finger);
        if (finger.Dragged != null)
        {
            finger.Dragged.Tell(finger, static (IDragHandler h, Pointer f) => h.Drag(f));
            return;
        }
        finger.Target = HitTest.Top(game, finger.At);
        if (finger.Pressed is null) return;
        var isOver = Above<IPressHandler>(finger.Target) == finger.Pressed;
        if (isOver == finger.IsOver) return;
        finger.IsOver = isOver;
        if (isOver) finger.Pressed.Tell(finger, static (IPressHandler h, Pointer f) => h.Return(f));
        else finger.Pressed.Tell(finger, static (IPressHandler h, Pointer f) => h.Leave(f));
    }

    static void BeginDrag(Pointer finger)
    {
        var o = Above<IDragHandler>(finger.Target);
        while (o != null && !Wants(o, finger)) o = Above<IDragHandler>(o.Parent);
        if (o is null) return;
        finger.Dragged = o;
        finger.MayClick = false;
        // An object that drags what it pressed keeps the press; for any other the press is over.
        if (finger.Pressed != o) Release(finger);
        o.Tell(finger, static (IDragHandler h, Pointer f) => h.BeginDrag(f));
    }

    static bool Wants(SceneObject o, Pointer finger)
    {
        for (var i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is IDragHandler handler && o.Components[i].IsOn && handler.Wants(finger)) return true;
        return false;
    }

    void End(Pointer finger, bool isClick)
    {
        _fingers.Remove(finger);
        Release(finger);
        if (finger.Dragged is { } dragged)
        {
            finger.Dragged = null;
            dragged.Tell(finger, static (IDragHandler h, Pointer f) => h.EndDrag(f));
        }
        else if (isClick && finger.MayClick && finger.Clicked != null && Above<IClickHandler>(finger.Target) == finger.Clicked)
        {
            finger.Clicked.Tell(finger, static (IClickHandler h, Pointer f) => h.Click(f));
        }
    }

    static void Release(Pointer finger)
    {
        var pressed = finger.Pressed;
        finger.Pressed = null;
        pressed?.Tell(finger, static (IPressHandler h, Pointer f) => h.Release(f));
    }

    void Turn(Game game, IInput input)
    {
        _mouse.At = input.Pointer;
        _mouse.Wheel = input.Wheel;
        _mouse.Target = HitTest.Top(game, input.Pointer);
        Above<IWheelHandler>(_mouse.Target)?.Tell(_mouse, static (IWheelHandler h, Pointer f) => h.Turn(f));
    }

    /// <summary>The nearest object, this one or above, with an enabled handler of this kind.</summary>
    static SceneObject? Above<T>(SceneObject? o) where T : class
    {
        for (; o != null; o = o.Parent)
            for (var i = 0; i < o.Components.Count; i++)
                if (o.Components[i] is T && o.Components[i].IsOn) return o;
        return null;
    }
}
