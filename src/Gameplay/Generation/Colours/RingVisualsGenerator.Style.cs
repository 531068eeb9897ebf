namespace Spindrift.Gameplay;

public static partial class RingVisualsGenerator
{
    public enum HueScheme
    {
        Monochrome = 0,
        Analogous = 1,
        Complementary = 2,
        Triad = 3,
    }

    /// <summary>How the palette lies along a ring.</summary>
    public enum ArcPattern
    {
        Flat = 0,
        SoftBlend = 1,
        HardSectors = 2,
        RepeatedMotif = 3,
    }

    /// <summary>What changes from ring to ring.</summary>
    [Flags]
    public enum Progression
    {
        None = 0,
        HueRotate = 1,
        PhaseRotate = 2,
        DepthRamp = 4,
        PaletteBands = 8,
    }

    /// <summary>What the rings of a level have in common. Hues are in turns.</summary>
    public readonly record struct Style
    {
        public HueScheme hue { get; init; }

        public ArcPattern pattern { get; init; }

        public float baseHue { get; init; }

        public int paletteSize { get; init; }

        public int sectorCount { get; init; }

        /// <summary>How often a motif is repeated around the ring.</summary>
        public int symmetryOrder { get; init; }

        public float hueSpreadDegrees { get; init; }

        /// <summary>Where along the arc a soft blend reaches its last colour.</summary>
        public float seam { get; init; }

        public float saturation { get; init; }

        public float value { get; init; }

        /// <summary>Saturation of the palest colour as a share of the full one.</summary>
        public float monochromeContrast { get; init; }

        public Progression progression { get; init; }

        public float hueStepPerRing { get; init; }

        public int phaseStepPerRing { get; init; }

        /// <summary>Rings.</summary>
        public int bandLength { get; init; }

        public float bandHueShift { get; init; }
    }

    /// <summary>How one ring differs from the style.</summary>
    /// <param name="hueShift">In turns.</param>
    /// <param name="phaseOffset">The place in the palette where the ring's colours begin.</param>
    public readonly record struct RingVariation(float hueShift, float saturationScale, float valueScale, int phaseOffset);
}
