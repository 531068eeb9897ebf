namespace Spindrift.Engine;

public enum PlayStyle
{
    Once,
    Loop,
    PingPong,
}

/// <summary>
/// A tween as a component with settings. While it is enabled a factor runs from 0 to 1 or back; at the end it disables itself.
/// </summary>
public abstract class Tweener : Component
{
    public float Duration = 1;

    /// <summary>Seconds before it begins, each time it is played.</summary>
    public float Delay;

    /// <summary>The curve over times 0 to 1; null is a straight line.</summary>
    public Curve? Curve;

    public PlayStyle Style;

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public bool IsUnscaled;

    /// <summary>Called when it has arrived at either end and disabled itself.</summary>
    public Action? Finished;

    float _factor, _wait;
    bool _backward;

    /// <summary>Its progress from 0 to 1, before the curve.</summary>
    public float Factor => _factor;

    public void PlayForward() => Play(backward: false);

    public void PlayBackward() => Play(backward: true);

    /// <summary>Plays on from where it is, forward or backward.</summary>
    public void Play(bool backward)
    {
        (_backward, _wait) = (backward, Delay);
        if (Duration <= 0) Finish();
        else Enabled = true;
    }

    /// <summary>Jumps to the end.</summary>
    public void Finish()
    {
        Sample(_backward ? 0 : 1, finished: true);
        Enabled = false;
        Events.Tell(Finished);
    }

    /// <summary>Shows the state at a factor from 0 to 1.</summary>
    public void Sample(float factor, bool finished)
    {
        _factor = factor;
        Show(Curve?.At(factor) ?? factor, finished);
    }

    /// <summary>Takes the present state as its start.</summary>
    public virtual void StartFromCurrent() { }

    /// <summary>Takes the present state as its end.</summary>
    public virtual void EndAtCurrent() { }

    /// <summary>Restarts the tweener of that type on an object, adding one if there is none.</summary>
    public static T Begin<T>(SceneObject o, float duration) where T : Tweener, new()
    {
        var tweener = o.Get<T>() ?? o.AddNew<T>();
        tweener.Duration = duration;
        tweener._factor = 0;
        tweener.StartFromCurrent();
        tweener.PlayForward();
        return tweener;
    }

    /// <summary>Shows a state. The factor has gone through the curve and may lie below 0 or above 1.</summary>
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
