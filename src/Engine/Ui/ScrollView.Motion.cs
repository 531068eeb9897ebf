using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Moves the content: it follows the finger, rolls on, and comes back from beyond its ends.</summary>
public sealed partial class ScrollView
{
    /// <summary>How far one step of the wheel scrolls, in canvas units, and the seconds it takes.</summary>
    const float WheelStep = 160, WheelTime = 0.15f;

    /// <summary>Share of its speed that a rolling list keeps after a second.</summary>
    const float Glide = 0.12f;

    /// <summary>Seconds in which the distance beyond an end shrinks to a third.</summary>
    const float Spring = 0.08f;

    /// <summary>The speed below which a rolling list stops, in canvas units per second.</summary>
    const float Slowest = 10;

    /// <summary>The speed above which a finger that stops a list does not click, in canvas units per second.</summary>
    const float Fast = 200;

    Pointer? _finger;
    Vector2 _pulled, _velocity, _from;
    Vector2? _target;
    float _gone, _time;

    /// <summary>Whether the player began the movement. The game begins one when it glides to a row or removes the last ones.</summary>
    bool _isByHand;

    /// <summary>When the player last moved the content, or it rolled on or came back after that.</summary>
    internal double LastScrolled { get; private set; }

    public bool IsMoving => _finger != null || _target != null || _velocity != Vector2.Zero;

    public void Stop()
    {
        _velocity = Vector2.Zero;
        _target = null;
    }

    public void GlideTo(Vector2 offset, float seconds)
    {
        Stop();
        _isByHand = false;
        offset = Vector2.Clamp(offset, Vector2.Zero, Furthest);
        if (seconds <= 0) Offset = offset;
        else (_target, _from, _gone, _time) = (offset, Offset, 0, seconds);
    }

    protected internal override void Update()
    {
        if (_finger != null) return;
        var seconds = Time.UnscaledDelta;
        if (_target is { } target)
        {
            _gone = Math.Min(1, _gone + seconds / _time);
            Offset = Vector2.Lerp(_from, target, _gone * _gone * (3 - 2 * _gone));
            if (_gone >= 1) _target = null;
            return;
        }
        var (offset, furthest) = (Offset, Furthest);
        if (_velocity == Vector2.Zero && offset == Vector2.Clamp(offset, Vector2.Zero, furthest))
        {
            _isByHand = false;
            return;
        }
        Offset = new Vector2(
            Roll(offset.X, ref _velocity.X, furthest.X, seconds), Roll(offset.Y, ref _velocity.Y, furthest.Y, seconds));
    }

    protected internal override void Disable()
    {
        _finger = null;
        Stop();
    }

    void IDragHandler.Touch(Pointer finger)
    {
        if (_velocity.Length() > Fast) finger.MayClick = false;
        Stop();
    }

    bool IDragHandler.Wants(Pointer finger)
    {
        var way = Vector2.Abs(finger.At - finger.Start);
        var furthest = Furthest;
        return way.X > way.Y ? furthest.X > 0 : furthest.Y > 0;
    }

    void IDragHandler.BeginDrag(Pointer finger)
    {
        if (_finger != null) return;
        Stop();
        _finger = finger;
        var (offset, furthest, size) = (Offset, Furthest, Object.Box!.Size);
        _pulled = new Vector2(Unresisted(offset.X, furthest.X, size.X), Unresisted(offset.Y, furthest.Y, size.Y));
    }

    void IDragHandler.Drag(Pointer finger)
    {
        var view = Object.Box!;
        if (finger != _finger || view.FromScreen(finger.At) - view.FromScreen(finger.At - finger.Moved) is not { } moved) return;
        moved = Scrolled(new Vector2(-moved.X, moved.Y));
        _pulled += moved;
        _isByHand = true;
        var (furthest, size) = (Furthest, view.Size);
        Offset = new Vector2(Resisted(_pulled.X, furthest.X, size.X), Resisted(_pulled.Y, furthest.Y, size.Y));
        var seconds = Math.Max(1e-3f, Time.UnscaledDelta);
        _velocity = Vector2.Lerp(_velocity, moved / seconds, Math.Min(1, seconds / 0.04f));
    }

    void IDragHandler.EndDrag(Pointer finger)
    {
        if (finger != _finger) return;
        _finger = null;
        if (!Rolls) _velocity = Vector2.Zero;
    }

    void IWheelHandler.Turn(Pointer mouse)
    {
        var step = mouse.Wheel * WheelStep;
        GlideTo((_target ?? Offset) - (IsVertical ? new Vector2(0, step) : new Vector2(step, 0)), WheelTime);
        _isByHand = true;
    }

    float Roll(float at, ref float velocity, float furthest, float seconds)
    {
        at += velocity * seconds;
        var end = Math.Clamp(at, 0, furthest);
        if (at == end)
        {
            velocity *= MathF.Pow(Glide, seconds);
            if (MathF.Abs(velocity) < Slowest) velocity = 0;
            return at;
        }
        var back = MathF.Exp(-seconds / Spring);
        velocity *= back * back;
        var beyond = (at - end) * back;
        if (IsElastic && MathF.Abs(beyond) > 0.5f) return end + beyond;
        velocity = 0;
        return end;
    }

    /// <summary>Where the content is when pulled beyond an end: it follows ever more slowly, by less than the size of the view.</summary>
    float Resisted(float pulled, float furthest, float size)
    {
        var end = Math.Clamp(pulled, 0, furthest);
        var beyond = IsElastic ? (pulled - end) / 2 : 0;
        return end + beyond * size / (size + MathF.Abs(beyond) + 1e-3f);
    }

    static float Unresisted(float offset, float furthest, float size)
    {
        var end = Math.Clamp(offset, 0, furthest);
        var beyond = offset - end;
        return end + 2 * beyond * size / Math.Max(1, size - MathF.Abs(beyond));
    }
}
