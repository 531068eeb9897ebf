using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The animations that all screens share. They go on while the game's time stands still.</summary>
public static class Motion
{
    public const float PopTime = 0.28f, FadeTime = 0.2f, PulseTime = 0.25f;

    const float Pulsed = 0.15f;

    /// <summary>From 0 to 1: starts fast and overshoots a little.</summary>
    public static readonly Curve Overshoot = new(new CurveKey(0, 0, Out: 4), new CurveKey(1, 1));

    static readonly Curve s_pulse = Curve.Through((0, 0), (0.5f, 1), (1, 0));

    /// <summary>
    /// Makes badges, prizes, titles and popups jump in. The object is invisible until the delay is
    /// over, unless the tween gets another start.
    /// </summary>
    public static Tween PopIn(this SceneObject o, float delay = 0)
    {
        o.CancelTweens();
        var pop = o.ScaleTo(1, PopTime).From(0.7f).Ease(Ease.BackOut).After(delay).Unscaled();
        if (delay > 0) o.Scale = Vector3.Zero;
        return pop;
    }

    /// <summary>
    /// The scale of something that swells for a moment, given the seconds since it began; 1 when
    /// that is over. A plain function instead of a tween, since it is needed many times a second.
    /// </summary>
    public static float Pulse(float seconds, float power = 1) => 1 + Pulsed * power * s_pulse.At(seconds / PulseTime);

    /// <summary>Fades a part of the user interface in or out: backdrops, the HUD, texts.</summary>
    public static Tween Fade(this CanvasGroup group, bool visible, float seconds = FadeTime) =>
        group.FadeTo(visible ? 1 : 0, seconds).Ease(Ease.SineInOut).Unscaled();
}
