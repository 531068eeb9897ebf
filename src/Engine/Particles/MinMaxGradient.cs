namespace Spindrift.Engine;

public enum MinMaxGradientMode
{
    Color,
    Gradient,
    TwoColors,
    TwoGradients,

    /// <summary>One random colour of the gradient for each particle.</summary>
    RandomColor,
}

/// <summary>The colour of particles: a colour, a gradient, or a random mix of two colours or gradients.</summary>
public readonly record struct MinMaxGradient(
    MinMaxGradientMode Mode, Color ColorMin = default, Color ColorMax = default, Gradient? GradientMin = null, Gradient? GradientMax = null)
{
    public Color Color => ColorMax;

    public Gradient? Gradient => GradientMax;

    /// <summary>Whether particles of the same age may differ in colour.</summary>
    public bool IsDrawn => Mode is not (MinMaxGradientMode.Color or MinMaxGradientMode.Gradient);

    public static implicit operator MinMaxGradient(Color color) => new(MinMaxGradientMode.Color, color, color);

    public static implicit operator MinMaxGradient(Gradient gradient) =>
        new(MinMaxGradientMode.Gradient, GradientMin: gradient, GradientMax: gradient);

    public static MinMaxGradient Between(Color a, Color b) => new(MinMaxGradientMode.TwoColors, a, b);

    public static MinMaxGradient Between(Gradient a, Gradient b) => new(MinMaxGradientMode.TwoGradients, GradientMin: a, GradientMax: b);

    public static MinMaxGradient AnyOf(Gradient gradient) =>
        new(MinMaxGradientMode.RandomColor, GradientMin: gradient, GradientMax: gradient);

    /// <summary>The same with every colour changed by a function.</summary>
    public MinMaxGradient Map(Func<Color, Color> change) =>
        new(Mode, change(ColorMin), change(ColorMax), GradientMin?.Map(change), GradientMax?.Map(change));

    /// <summary>The colour at a time, for a particle whose random number is <paramref name="dice"/>, from 0 to 1.</summary>
    public Color At(float time, float dice) => Mode switch
    {
        MinMaxGradientMode.Color => ColorMax,
        MinMaxGradientMode.TwoColors => Engine.Color.Mix(ColorMin, ColorMax, dice),
        MinMaxGradientMode.Gradient => GradientMax!.At(time),
        MinMaxGradientMode.TwoGradients => Engine.Color.Mix(GradientMin!.At(time), GradientMax!.At(time), dice),
        _ => GradientMax!.At(dice),
    };
}
