/*
 * Turns random draws and tuning into ring colours in two separate steps. RollStyle makes all the
 * draws for a level and stores the results in a Style; BuildGradient draws nothing, so the same
 * style, config, index and count give the same gradient. For each ring, Variation works out how
 * far it departs from the style, BuildPalette makes the colours, and Stop picks them with
 * wrap-around for the gradient's keys. RollSingleColors is a separate path that only yields two
 * plain colours.
 */
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Makes the colours of generated rings: a style for the whole level, then each ring's gradient. The order of random draws must not change,
/// or known levels would get other colours.
/// </summary>
public static partial class RingVisualsGenerator
{
    /// <summary>
    /// Bounds the palette, the sectors and the keys of one gradient, and so also the stack buffer
    /// in BuildGradient.
    /// </summary>
    public const int MaxColorKeys = 8;

    const int SingleColorTries = 64;

    /// <summary>
    /// Opaque from start to end. The gradients made here are all given this one array, so its
    /// entries must not be changed.
    /// </summary>
    static readonly AlphaKey[] s_opaque = [new(1, 0), new(1, 1)];

    /// <summary>
    /// Uses 14 random numbers, or 13 for Complementary and Triad, whose palette size is fixed and
    /// not drawn.
    /// </summary>
    public static Style RollStyle(LevelGenerationBalanceConfig c, SeededRandom random, int ringCount)
    {
        // The picked index is cast to the enum, so the weights must stand in the order of the
        // enum's numbers. The same holds for the pattern below.
        var hue = (HueScheme)WeightedPick(random, c.weightMonochrome, c.weightAnalogous, c.weightComplementary, c.weightTriad);
        var pattern = (ArcPattern)WeightedPick(random, c.weightFlat, c.weightSoftBlend, c.weightHardSectors, c.weightRepeatedMotif);
        var paletteSize = hue switch
        {
            HueScheme.Complementary => 2,
            HueScheme.Triad => 3,
            _ => Math.Clamp(RangeInclusive(random, c.paletteSizeRange), 1, MaxColorKeys),
        };
        var symmetry = Math.Max(1, RangeInclusive(random, c.motifSymmetryRange));
        // Keeps whole motifs within the key limit: a palette of 3 allows 8 / 3 = 2 repeats, which
        // is 6 keys. A third repeat would be cut off after two colours. The palette has at most 8
        // colours, so at least one repeat remains.
        if (pattern == ArcPattern.RepeatedMotif) symmetry = Math.Min(symmetry, MaxColorKeys / paletteSize);

        var progression = Progression.None;
        if (Chance(random, c.chanceHueRotate)) progression |= Progression.HueRotate;
        // Chance stands first so that its number is drawn even for a flat pattern. With the
        // operands swapped, flat styles would skip it and all later draws would shift.
        if (Chance(random, c.chancePhaseRotate) && pattern != ArcPattern.Flat) progression |= Progression.PhaseRotate;
        if (Chance(random, c.chanceDepthRamp)) progression |= Progression.DepthRamp;
        if (Chance(random, c.chancePaletteBands)) progression |= Progression.PaletteBands;

        // Initializers run in the order written, so moving a line that draws changes the colours
        // of known seeds. The hue rotation is drawn for the whole level and split among its rings:
        // 0.5 turns over 10 rings gives 0.05 per ring.
        return new Style
        {
            hue = hue,
            pattern = pattern,
            paletteSize = paletteSize,
            symmetryOrder = symmetry,
            progression = progression,
            // These draw random numbers, in this order.
            hueStepPerRing = RangeInclusive(random, c.hueRotateTurnsPerLevel) / Math.Max(1, ringCount),
            baseHue = (float)random.NextDouble(),
            phaseStepPerRing = Math.Max(1, RangeInclusive(random, c.phaseStepRange)),
            sectorCount = Math.Clamp(RangeInclusive(random, c.sectorCountRange), 2, MaxColorKeys),
            hueSpreadDegrees = RangeInclusive(random, c.analogousHueSpreadRange),
            seam = Math.Clamp(RangeInclusive(random, c.softBlendSeamRange), 0, 1),

            saturation = c.colorSaturation,
            value = c.colorValue,
            monochromeContrast = Math.Clamp(c.monochromeSaturationContrast, 0, 1),
            bandLength = Math.Max(1, c.colorSectionLength),
            bandHueShift = c.paletteBandHueShift,
        };
    }

    /// <summary>
    /// Picks the two colours of a level whose rings are either open or solid. They avoid hues that have a meaning in such levels.
    /// </summary>
    public static (Color Open, Color Solid) RollSingleColors(LevelGenerationBalanceConfig c, SeededRandom random)
    {
        float open = 0, solid = 0;
        // Stops at the first pair in which both hues are allowed. If all tries fail, the last pair
        // is used although it is forbidden, so the loop ends under any config.
        for (var i = 0; i < SingleColorTries; i++)
        {
            open = (float)random.NextDouble();
            // Derived from the open hue without a second draw: 0.9 with a shift of 0.3 gives 1.2,
            // which wraps to 0.2.
            solid = Turns(open + c.singleColorSolidHueShift);
            if (!IsForbidden(c, open) && !IsForbidden(c, solid)) break;
        }
        return (Color.Hsv(open, c.colorSaturation, c.colorValue), Color.Hsv(solid, c.colorSaturation, c.colorValue));
    }

    public static bool IsForbidden(LevelGenerationBalanceConfig c, float hue)
    {
        foreach (var (from, to) in c.singleColorForbiddenHues)
        {
            // Both ends belong to the range. A range with from above to wraps past 1: 0.95 to 0.05
            // covers 0.97 and 0.02, but not 0.5.
            if (from <= to ? hue >= from && hue <= to : hue >= from || hue <= to) return true;
        }
        return false;
    }

    /// <param name="index">The ring's index among the <paramref name="ringCount"/> that share the style.</param>
    public static Gradient BuildGradient(in Style style, LevelGenerationBalanceConfig c, int index, int ringCount)
    {
        var variation = Variation(style, c, index, ringCount);
        var palette = BuildPalette(style, variation);
        // RollStyle never combines Flat with PhaseRotate, so the offset is 0 for its styles and
        // the ring gets the palette's first colour.
        if (style.pattern == ArcPattern.Flat) return FlatGradient(Stop(palette, variation.phaseOffset));

        var stepped = style.pattern != ArcPattern.SoftBlend;
        // The limit also holds for styles that did not come from RollStyle. A motif of 3 colours
        // repeated twice needs 6 keys.
        var count = Math.Min(MaxColorKeys, style.pattern switch
        {
            ArcPattern.HardSectors => style.sectorCount,
            ArcPattern.RepeatedMotif => style.symmetryOrder * palette.Length,
            _ => palette.Length,
        });
        Span<ColorKey> keys = stackalloc ColorKey[count];
        for (var i = 0; i < count; i++)
        {
            // Stepped keys split the ring evenly: 4 keys stand at 0, 0.25, 0.5 and 0.75. Blended
            // keys end at the seam: 3 colours with a seam of 0.8 stand at 0, 0.4 and 0.8. A single
            // colour goes to 0, as count - 1 would divide by zero.
            var time = stepped ? (float)i / count : count > 1 ? style.seam * i / (count - 1) : 0;
            keys[i] = new ColorKey(Stop(palette, variation.phaseOffset + i), time);
        }
        var gradient = new Gradient { Mode = stepped ? GradientMode.Stepped : GradientMode.Blended };
        gradient.SetKeys(keys, s_opaque);
        return gradient;
    }

    public static Gradient FlatGradient(Color color)
    {
        var gradient = new Gradient();
        gradient.SetKeys([new(color, 0), new(color, 1)], s_opaque);
        return gradient;
    }

    public static RingVariation Variation(in Style style, LevelGenerationBalanceConfig c, int index, int ringCount)
    {
        float hueShift = 0, saturation = 1, value = 1;
        if (style.progression.HasFlag(Progression.HueRotate)) hueShift += style.hueStepPerRing * index;
        // Whole-number division keeps the shift constant within a band: with a length of 5, rings
        // 0 to 4 get none and rings 5 to 9 get one shift. The length must not be 0, which
        // RollStyle ensures.
        if (style.progression.HasFlag(Progression.PaletteBands)) hueShift += style.bandHueShift * (index / style.bandLength);
        if (style.progression.HasFlag(Progression.DepthRamp))
        {
            // Runs from 0 at the first ring to 1 at the last. A lone ring counts as 0, which
            // avoids a division by zero.
            var depth = ringCount < 2 ? 0 : (float)index / (ringCount - 1);
            saturation = Math.Max(0, c.saturationOverRingProgress.At(depth));
            value = Math.Max(0, c.valueOverRingProgress.At(depth));
        }
        return new(hueShift, saturation, value, style.progression.HasFlag(Progression.PhaseRotate) ? index * style.phaseStepPerRing : 0);
    }

    public static Color[] BuildPalette(in Style style, in RingVariation variation)
    {
        var palette = new Color[Math.Clamp(style.paletteSize, 1, MaxColorKeys)];
        var last = palette.Length - 1;
        for (var i = 0; i < palette.Length; i++)
        {
            // The analogous spread is the step between neighbours, centred on the base hue: 3
            // colours at 30 degrees lie at -30, 0 and 30, and 4 colours at -45, -15, 15 and 45.
            var degrees = style.hue switch
            {
                HueScheme.Triad => i % 3 * 120,
                HueScheme.Complementary => i % 2 * 180,
                HueScheme.Analogous => (i - last / 2f) * style.hueSpreadDegrees,
                _ => 0,
            };
            var saturation = style.saturation;
            if (style.hue == HueScheme.Monochrome && last > 0)
            {
                var pale = saturation * style.monochromeContrast;
                // Rises evenly from pale to full: saturation 0.8 with contrast 0.5 and 3 colours
                // gives 0.4, 0.6 and 0.8. A palette of one colour skips this and keeps the full
                // saturation.
                saturation = pale + (saturation - pale) * i / last;
            }
            palette[i] = Color.Hsv(
                Turns(degrees / 360 + style.baseHue + variation.hueShift),
                Math.Clamp(saturation * variation.saturationScale, 0, 1),
                Math.Clamp(style.value * variation.valueScale, 0, 1));
        }
        return palette;
    }

    /// <summary>The palette's colour at any index, also a negative one: the palette repeats in both directions.</summary>
    public static Color Stop(Color[] palette, int index) => palette[(index % palette.Length + palette.Length) % palette.Length];

    /// <summary>The hue within one turn, from 0 to 1.</summary>
    static float Turns(float hue) => hue - MathF.Floor(hue);
}
