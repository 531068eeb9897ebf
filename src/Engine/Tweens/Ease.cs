namespace Spindrift.Engine;

/// <summary>How a tween gets from its start to its end.</summary>
public enum Ease
{
    Linear,
    SineIn,
    SineOut,
    SineInOut,
    QuadIn,
    QuadOut,
    CubicIn,
    CubicOut,

    /// <summary>Overshoots a little and comes back.</summary>
    BackOut,
}

public static class Easing
{
    /// <summary>How far <see cref="Ease.BackOut"/> overshoots.</summary>
    const float Swing = 1.70158f;

    public static float At(Ease ease, float t) => ease switch
    {
        Ease.SineIn => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.SineOut => MathF.Sin(t * MathF.PI / 2),
        Ease.SineInOut => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.QuadIn => t * t,
        Ease.QuadOut => t * (2 - t),
        Ease.CubicIn => t * t * t,
        Ease.CubicOut => 1 + (t - 1) * (t - 1) * (t - 1),
        Ease.BackOut => 1 + (t - 1) * (t - 1) * ((Swing + 1) * (t - 1) + Swing),
        _ => t,
    };
}
