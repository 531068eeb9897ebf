namespace Spindrift.Engine;

public enum PlayStyle
{
    Once,
    Loop,
    PingPong,
}

/// <summary>
/// A tween that is part of an object, with its settings: a factor that runs from 0 to 1 or back while the component is enabled.
/// It switches itself off at its end.
/// </summary>
public abstract class Tweener : Component
{
    public float Duration = 1;

    /// <summary>Seconds before it sets off, each time it is played.</summary>
    public float Delay;

    /// <summary>Over times 0 to 1; null is a straight line.</summary>
    public Curve? Curve;

    public PlayStyle Style;

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool IsUnscaled;

    /// <summary>Told when it has arrived at either end and switched itself off.</summary>
    public Action? Finished;

    float _factor, _wait;
    bool _backward;

    /// <summary>How far it has come, before the curve.</summary>
    public float Factor => _factor;

    public void PlayForward() => Play(backward: false);

    public void PlayBackward() => Play(backward: true);

    /// <summary>Goes on from where it is.</summary>
    public void Play(bool backward)
    {
        (_backward, _wait) = (backward, Delay);
        if (Duration <= 0) Finish();
        else Enabled = true;
    }

    /// <summary>Arrives at once.</summary>
    public void Finish()
    {
        Sample(_backward ? 0 : 1, finished: true);
        Enabled = false;
        Events.Tell(Finished);
    }

    /// <summary>Shows a moment of it.</summary>
    public void Sample(float factor, bool finished)
    {
        _factor = factor;
        Show(Curve?.At(factor) ?? factor, finished);
    }

    /// <summary>Makes the present state the one it starts from.</summary>
    public virtual void StartFromCurrent() { }

    /// <summary>Makes the present state the one it ends at.</summary>
    public virtual void EndAtCurrent() { }

    /// <summary>Starts the tweener of that kind on an object anew, adding one if there is none.</summary>
    public static T Begin<T>(SceneObject o, float duration) where T : Tweener, new()
    {
        var tweener = o.Get<T>() ?? o.AddNew<T>();
        tweener.Duration = duration;
        tweener._factor = 0;
        tweener.StartFromCurrent();
        tweener.PlayForward();
        return tweener;
    }

    /// <summary>The factor has gone through the curve and may lie beyond 0 and 1.</summary>
    protected abstract void Show(float factor, bool finished);

    protected internal override void Wake() => _wait = Delay;

    protected internal override void Update()
    {
        var seconds = IsUnscaled ? Time.UnscaledDelta : Time.Delta;
        if (_wait > 0 && (_wait -= seconds) > 0) return;
        var factor = _factor + (_backward ? -seconds : seconds) / Math.Max(1e-6f, Duration);
        if (factor is >= 0 and < 1)
        {
            Sample(factor, finished: false);
            return;
        }
        if (Style == PlayStyle.Once)
        {
            Finish();
            return;
        }
        if (Style == PlayStyle.PingPong) _backward = !_backward;
        var beyond = factor - MathF.Floor(factor);
        Sample(Style == PlayStyle.PingPong ? 1 - beyond : beyond, finished: false);
    }
}
