using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Recolours the effects of a ball in the colour of its side in a duel. Outside of duels balls have no side, and effects keep their own
/// colours.
/// </summary>
public static class DuelSideTint
{
    public const float GreySaturation = 0.1f, WhiteEffectTint = 0.65f;

    const float FrostTint = 0.35f, CritPaleness = 0.45f;

    public static readonly Color BurnRingDefault = new(1, 0.8307334f, 0),
        FrostRingDefault = new(0.8f, 0.9333f, 1), SlowRingDefault = new(0.95f, 0, 1);

    static readonly Color s_critText = new(1, 0, 0);

    /// <summary>Combines the side's hue with the source's brightness.</summary>
    public static Color Recolor(Color source, Color side)
    {
        var (_, saturation, value) = source.ToHsv();
        var (hue, sideSaturation, _) = side.ToHsv();
        return Color.Hsv(hue, saturation * sideSaturation, value) with { A = source.A };
    }

    /// <summary>Makes a pale version of the side's colour, for effects that are white or grey.</summary>
    public static Color TintWhite(Color source, Color side) => new(
        source.R * TowardWhite(side.R, WhiteEffectTint), source.G * TowardWhite(side.G, WhiteEffectTint),
        source.B * TowardWhite(side.B, WhiteEffectTint), source.A);

    /// <summary>Converts an effect's colour to that of the side.</summary>
    public static Color Toward(Color source, Color? side) => side is not { } c ? source : Map(source, c, IsGrey(source));

    public static bool IsGrey(Color color) => color.ToHsv().Saturation < GreySaturation;

    public static bool IsGrey(Gradient gradient)
    {
        foreach (var key in gradient.Colors)
            if (!IsGrey(key.Color)) return false;
        return true;
    }

    public static bool IsGrey(in MinMaxGradient colors) => colors.Mode switch
    {
        MinMaxGradientMode.Color => IsGrey(colors.Color),
        MinMaxGradientMode.TwoColors => IsGrey(colors.ColorMin) && IsGrey(colors.ColorMax),
        MinMaxGradientMode.TwoGradients => IsGrey(colors.GradientMin!) && IsGrey(colors.GradientMax!),
        _ => IsGrey(colors.Gradient!),
    };

    public static Color BurnRingColor(Color? side) => side is { } c ? Recolor(BurnRingDefault, c) : BurnRingDefault;

    public static Color FrostRingColor(Color? side) => side is { } c
        ? new Color(TowardWhite(c.R, FrostTint), TowardWhite(c.G, FrostTint), TowardWhite(c.B, FrostTint), TowardWhite(c.A, FrostTint))
        : FrostRingDefault;

    public static Color SlowRingColor(Color? side) => side is { } c ? Recolor(SlowRingDefault, c) : SlowRingDefault;

    public static Color DamageTextColor(Color? side, bool crit) => side is { } c
        ? crit ? Color.Mix(c, Color.White, CritPaleness) : c
        : crit ? s_critText : Color.White;

    /// <summary>Makes a new gradient in the side's colours.</summary>
    public static Gradient Map(Gradient gradient, Color side, bool grey) => gradient.Map(color => Map(color, side, grey));

    public static MinMaxGradient Map(in MinMaxGradient colors, Color side, bool grey) => colors.Map(color => Map(color, side, grey));

    /// <summary>Converts the colours of a trail. A grey trail that takes its particle's colour has the side's colour from there.</summary>
    public static MinMaxGradient MapTrail(in MinMaxGradient colors, Color side, bool inheritsParticleColor)
    {
        var grey = IsGrey(colors);
        return grey && inheritsParticleColor ? colors : Map(colors, side, grey);
    }

    public static void Apply(ParticleSystem particles, Color side)
    {
        var grey = IsGrey(particles.StartColor) && (particles.ColorOverLifetime is not { } life || IsGrey(life));
        particles.StartColor = Map(particles.StartColor, side, grey);
        if (particles.ColorOverLifetime is { } colors && !IsGrey(colors)) particles.ColorOverLifetime = Map(colors, side, grey: false);
        if (particles.Trails is not { } trails) return;
        particles.Trails = trails with
        {
            ColorOverLifetime = MapTrail(trails.ColorOverLifetime, side, trails.InheritsColor),
            ColorOverTrail = MapTrail(trails.ColorOverTrail, side, trails.InheritsColor),
        };
    }

    /// <summary>Recolours all particles and lines below the object.</summary>
    public static void Apply(SceneObject o, Color side)
    {
        foreach (var particles in o.AllBelow<ParticleSystem>(inactive: true)) Apply(particles, side);
        foreach (var line in o.AllBelow<LineRenderer>(inactive: true)) line.Gradient = Map(line.Gradient, side, IsGrey(line.Gradient));
    }

    static Color Map(Color color, Color side, bool grey) => grey ? TintWhite(color, side) : Recolor(color, side);

    static float TowardWhite(float channel, float strength) => (channel - 1) * strength + 1;
}
