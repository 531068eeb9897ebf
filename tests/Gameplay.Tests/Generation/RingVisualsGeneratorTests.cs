/*
 * Checks how ring colours are chosen, from a rolled style to the gradient of a single ring.
 * RollStyle draws a style for the level, Variation works out how a ring departs from it by its
 * place, BuildPalette makes the colours and BuildGradient lays them along the arc. The tests write
 * styles by hand to follow one stage at a time, and use many seeds where a rule must hold for
 * rolled ones. Plain levels skip all this and roll just two colours.
 */
using Spindrift.Gameplay;
using static Spindrift.Gameplay.RingVisualsGenerator;

namespace Spindrift.Tests;

public class RingVisualsGeneratorTests
{
    static readonly LevelGenerationBalanceConfig s_tuning = new();

    [Fact]
    public void Styles_keep_within_what_a_gradient_can_show()
    {
        for (var seed = 0; seed < 2000; seed++)
        {
            var style = RollStyle(s_tuning, new SeededRandom(seed), 24);
            // Two schemes fix the number of colours, and a style must report that number; the
            // others may have 2 to 4.
            var size = style.hue switch { HueScheme.Complementary => 2, HueScheme.Triad => 3, _ => style.paletteSize };
            Assert.Equal(size, style.paletteSize);
            Assert.InRange(size, 2, 4);
            // A motif repeats the palette, so colours times repeats must fit into the keys of one
            // gradient: 3 colours can be repeated twice as 6 keys.
            if (style.pattern == ArcPattern.RepeatedMotif) Assert.InRange(size * style.symmetryOrder, size, MaxColorKeys);
            Assert.False(style.pattern == ArcPattern.Flat && style.progression.HasFlag(Progression.PhaseRotate));
        }
    }

    [Theory]
    [InlineData(HueScheme.Complementary, 2, "0 180")]
    [InlineData(HueScheme.Triad, 3, "0 120 240")]
    [InlineData(HueScheme.Analogous, 3, "330 0 30")]
    [InlineData(HueScheme.Monochrome, 3, "0 0 0")]
    public void A_palette_spreads_its_hues_by_the_scheme(HueScheme scheme, int size, string hues)
    {
        var style = new Style
        {
            hue = scheme, paletteSize = size, hueSpreadDegrees = 30, saturation = 0.8f, value = 1, monochromeContrast = 0.25f,
        };
        // This variation changes nothing: no shift of hue and factors of 1.
        var palette = BuildPalette(style, new RingVariation(0, 1, 1, 0));
        // Rounding may give 360 for a hue just below the full circle, which the remainder turns
        // back into 0.
        Assert.Equal(hues, string.Join(' ', palette.Select(c => (int)MathF.Round(c.ToHsv().Hue * 360) % 360)));
        // Monochrome differs in saturation instead of hue, rising from 0.8 x 0.25 = 0.2 to 0.8.
        Assert.Equal(scheme == HueScheme.Monochrome ? 0.2 : 0.8, palette[0].ToHsv().Saturation, 3);
        Assert.Equal(0.8, palette[^1].ToHsv().Saturation, 3);
        // Stops wrap around in both directions, so -1 is the last colour.
        Assert.Equal(palette[^1], Stop(palette, -1));
    }

    /// <summary>
    /// With a phase of 1 a ring, ring 2 starts at colour 2 and goes on with 0 and 1. Sectors lie at
    /// quarters, the motif of 3 x 2 keys at sixths, and the soft blend reaches its last colour at
    /// the seam, 0.5.
    /// </summary>
    [Theory]
    [InlineData(ArcPattern.Flat, GradientMode.Blended, "2@0 2@1")]
    [InlineData(ArcPattern.SoftBlend, GradientMode.Blended, "2@0 0@0.25 1@0.5")]
    [InlineData(ArcPattern.HardSectors, GradientMode.Stepped, "2@0 0@0.25 1@0.5 2@0.75")]
    [InlineData(ArcPattern.RepeatedMotif, GradientMode.Stepped, "2@0 0@0.17 1@0.33 2@0.5 0@0.67 1@0.83")]
    public void A_pattern_lays_the_palette_along_the_ring(ArcPattern pattern, GradientMode mode, string keys)
    {
        var style = new Style
        {
            hue = HueScheme.Triad, pattern = pattern, paletteSize = 3, sectorCount = 4, symmetryOrder = 2, seam = 0.5f,
            saturation = 1, value = 1, progression = Progression.PhaseRotate, phaseStepPerRing = 1, bandLength = 8,
        };
        var palette = BuildPalette(style, new RingVariation(0, 1, 1, 0));

        var gradient = BuildGradient(style, s_tuning, index: 2, ringCount: 24);

        Assert.Equal(mode, gradient.Mode);
        // A colour that is not in the palette would show up as -1.
        var found = gradient.ColorKeys.Select(k => FormattableString.Invariant($"{Array.IndexOf(palette, k.Color)}@{k.Time:0.##}"));
        Assert.Equal(keys, string.Join(' ', found));
        Assert.Equal(1, gradient.At(0.3f).A);
    }

    [Theory]
    [InlineData(Progression.None, 0, 1, 1)]
    [InlineData(Progression.HueRotate, 0.45, 1, 1)]
    [InlineData(Progression.HueRotate | Progression.PaletteBands, 0.65, 1, 1)]
    [InlineData(Progression.DepthRamp, 0, 1, 0.7)]
    public void Rings_vary_the_style_by_their_place(Progression progression, double hue, double saturation, double value)
    {
        // Ring 9 is turned by 9 x 0.05 = 0.45. It lies in band 9 / 4 = 2, which adds 2 x 0.1 for
        // 0.65 in all. As the last of ten it also gets the full depth ramp.
        var style = new Style { progression = progression, hueStepPerRing = 0.05f, bandLength = 4, bandHueShift = 0.1f };
        var variation = Variation(style, s_tuning, index: 9, ringCount: 10);
        Assert.Equal(hue, variation.hueShift, 5);
        Assert.Equal(saturation, variation.saturationScale, 5);
        Assert.Equal(value, variation.valueScale, 5);
    }

    /// <summary>
    /// The hues 0.95 and 0.03 lie on either side of the point where the colour circle closes.
    /// </summary>
    [Theory]
    [InlineData(0.95f, true)]
    [InlineData(0.03f, true)]
    [InlineData(0.3f, true)]
    [InlineData(0.1f, false)]
    [InlineData(0.6f, false)]
    public void Some_hues_are_taken(float hue, bool forbidden) => Assert.Equal(forbidden, IsForbidden(s_tuning, hue));

    [Fact]
    public void Plain_levels_avoid_taken_hues()
    {
        for (var seed = 0; seed < 500; seed++)
        {
            var (open, solid) = RollSingleColors(s_tuning, new SeededRandom(seed));
            Assert.False(IsForbidden(s_tuning, open.ToHsv().Hue) || IsForbidden(s_tuning, solid.ToHsv().Hue));
        }
    }

    [Fact]
    public void Weights_decide_and_none_means_all_alike()
    {
        var (weighted, even) = (new int[3], new int[3]);
        var random = new SeededRandom(5);
        for (var i = 0; i < 3000; i++)
        {
            // Negative weights count as 0, so 1 and 2 share the picks and index 2 gets about 2000
            // of 3000. When no weight is positive, each index gets about 1000. The fixed seed
            // makes the counts repeatable.
            weighted[WeightedPick(random, 1, -4, 2)]++;
            even[WeightedPick(random, 0, -1, 0)]++;
        }
        Assert.Equal(0, weighted[1]);
        Assert.InRange(weighted[2], 1900, 2100);
        Assert.All(even, n => Assert.InRange(n, 900, 1100));
    }
}
