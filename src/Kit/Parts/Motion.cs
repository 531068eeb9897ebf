using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The movements that everything shares. They go on while the game's time stands still.</summary>
public static class Motion
{
    public const float PopTime = 0.28f, FadeTime = 0.2f;

    const float PulseTime = 0.25f, Pulsed = 0.15f;

    static readonly Curve s_pulse = Curve.Through((0, 0), (0.5f, 1), (1, 0));

    /// <summary>Jumps in: badges, prizes, titles, popups.</summary>
    public static Tween PopIn(this SceneObject o, float delay = 0)
    {
        o.CancelTweens();
        return o.ScaleTo(1, PopTime).From(0.7f).Ease(Ease.BackOut).After(delay).Unscaled();
    }

    /// <summary>Swells for a moment: something has arrived here.</summary>
    public static Tween Pulse(this SceneObject o, float power = 1)
    {
        o.CancelTweens();
        return o.ScaleTo(1 + Pulsed * power, PulseTime).From(1).Ease(s_pulse).Unscaled();
    }

    /// <summary>Fades a part of the user interface: backdrops, the HUD, texts.</summary>
    public static Tween Fade(this CanvasGroup group, bool visible, float seconds = FadeTime) =>
        group.FadeTo(visible ? 1 : 0, seconds).Ease(Ease.SineInOut).Unscaled();
}
