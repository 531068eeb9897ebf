using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Moves a value from one state to another. It begins by itself, ends silently when its object is destroyed, and can be
/// waited for in a routine. Started by calls such as <c>card.ScaleTo(1, 0.28f).From(0.7f).Ease(Ease.BackOut)</c>.
/// </summary>
public sealed class Tween : WaitWhile
{
    readonly EngineObject _target;
    readonly SceneObject _owner;
    readonly Property _property;
    readonly Vector4 _to;
    readonly float _seconds;
    readonly int _born;

    /// <summary>A callback or path that the property needs.</summary>
    readonly object? _with;

    Vector4 _from;
    Ease _ease = Engine.Ease.SineInOut;
    Curve? _curve;
    float _delay, _gone;
    int _legs = 1;
    bool _hasStart, _isGivenStart, _isUnscaled, _returns;
    Tween? _next;

    internal Tween(EngineObject target, SceneObject owner, Property property, Vector4 to, float seconds, object? with = null)
    {
        (_target, _owner, _property, _to, _seconds, _with) = (target, owner, property, to, seconds, with);
        _born = Time.Frame;
        _next = owner.FirstTween;
        owner.FirstTween = this;
        Game.Current.Tweens.Add(this);
        if (seconds > 0 || property == Property.Nothing) return;
        ReadStart();
        Show(1);
    }

    /// <summary>Called at the end, but not when the tween is cancelled or its object destroyed.</summary>
    public Action? Done { get; set; }

    public bool IsRunning { get; private set; } = true;

    public bool IsPaused { get; set; }

    public override bool KeepsWaiting => IsRunning;

    /// <summary>Starts from here instead of the present state. The start is applied at once, even before a delay.</summary>
    public Tween From(Vector3 start) => From(new Vector4(start, 0));

    public Tween From(Vector2 start) => From(new Vector4(start, 0, 0));

    public Tween From(float start) => From(new Vector4(start));

    public Tween From(Color start) => From(new Vector4(start.R, start.G, start.B, start.A));

    public Tween Ease(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Follows a curve over times 0 to 1, whose values may overshoot and need not end at 1.</summary>
    public Tween Ease(Curve curve)
    {
        _curve = curve;
        return this;
    }

    public Tween After(float seconds)
    {
        if (_seconds <= 0 && seconds > 0 && _delay <= 0 && _hasStart)
        {
            Show(0);
            _hasStart = _isGivenStart;
        }
        _delay = seconds;
        return this;
    }

    /// <summary>Sets whether it goes on while the game's time stands still.</summary>
    public Tween Unscaled(bool unscaled = true)
    {
        _isUnscaled = unscaled;
        return this;
    }

    /// <summary>Goes there and back this many times; 0 goes on until it is cancelled.</summary>
    public Tween PingPong(int times = 0)
    {
        _returns = true;
        _legs = times * 2;
        return this;
    }

    /// <summary>Plays this many times from its start; 0 goes on until it is cancelled.</summary>
    public Tween Repeat(int times = 0)
    {
        _returns = false;
        _legs = times;
        return this;
    }

    /// <summary>Adds an action for the end.</summary>
    public Tween Then(Action next)
    {
        Done += next;
        return this;
    }

    /// <summary>Stops where things are. With <paramref name="tell"/>, <see cref="Done"/> is called.</summary>
    public void Cancel(bool tell = false)
    {
        if (!IsRunning) return;
        Leave();
        if (tell) Events.Tell(Done);
    }

    /// <summary>Jumps to the end and calls <see cref="Done"/>.</summary>
    public void Finish()
    {
        if (!IsRunning) return;
        ReadStart();
        Show(_returns ? 0 : 1);
        Cancel(tell: true);
    }

    internal static void CancelAll(SceneObject owner, bool tell)
    {
        // Tweens started by a callback are put before the first one here, so they are not cancelled.
        for (var tween = owner.FirstTween; tween != null;)
        {
            var next = tween._next;
            tween.Cancel(tell);
            tween = next;
        }
    }

    internal void Step(Clock clock)
    {
        if (_owner.IsDestroyed || _target.IsDestroyed)
        {
            Leave();
            return;
        }
        if (IsPaused) return;
        var seconds = _born == clock.Frame ? 0 : _isUnscaled ? clock.UnscaledDelta : clock.Delta;
        if (_delay > 0)
        {
            _delay -= seconds;
            if (_delay > 1e-5f) return;
            seconds = MathF.Max(0, -_delay);
            _delay = 0;
        }
        ReadStart();
        _gone += seconds;
        var legs = _seconds > 0 ? _gone / _seconds : _legs > 0 ? _legs : 1;
        var isOver = _legs > 0 && legs >= _legs - 1e-5f;
        Show(isOver ? (_returns ? 0 : 1) : _returns ? 1 - MathF.Abs(1 - legs % 2) : legs % 1);
        if (isOver) Cancel(tell: true);
    }

    Tween From(Vector4 start)
    {
        (_from, _hasStart, _isGivenStart) = (start, true, true);
        if (_seconds > 0 || _delay > 0) Show(0);
        return this;
    }

    void ReadStart()
    {
        if (_hasStart) return;
        _hasStart = true;
        _from = _property.Read(_target);
        if (_property == Property.Angles) _from = Nearest(_from, _to);
    }

    void Show(float t)
    {
        var share = _curve?.At(t) ?? (t is 0 or 1 ? t : Easing.At(_ease, t));
        _property.Write(_target, share == 1 ? _to : _from + (_to - _from) * share, _with);
    }

    /// <summary>The same rotation as angles from which the way to the others is shortest.</summary>
    static Vector4 Nearest(Vector4 angles, Vector4 to) => new(Turn(angles.X, to.X), Turn(angles.Y, to.Y), Turn(angles.Z, to.Z), 0);

    static float Turn(float angle, float to) => to - MathF.IEEERemainder(to - angle, 360);

    void Leave()
    {
        IsRunning = false;
        if (_owner.FirstTween == this)
        {
            _owner.FirstTween = _next;
            return;
        }
        for (var tween = _owner.FirstTween; tween != null; tween = tween._next)
        {
            if (tween._next != this) continue;
            tween._next = _next;
            return;
        }
    }
}
