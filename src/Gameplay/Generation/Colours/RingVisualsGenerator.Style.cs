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
    public record struct Style
    {
        public HueScheme hue;

        public ArcPattern pattern;

        public float baseHue;

        public int paletteSize;

        public int sectorCount;

        /// <summary>How often a motif is repeated around the ring.</summary>
        public int symmetryOrder;

        public float hueSpreadDegrees;

        /// <summary>Where along the arc a soft blend reaches its last colour.</summary>
        public float seam;

        public float saturation;

        public float value;

        /// <summary>Saturation of the palest colour as a share of the full one.</summary>
        public float monochromeContrast;

        public Progression progression;

        public float hueStepPerRing;

        public int phaseStepPerRing;

        /// <summary>Rings.</summary>
        public int bandLength;

        public float bandHueShift;
    }

    /// <summary>How one ring differs from the style.</summary>
    /// <param name="hueShift">In turns.</param>
    /// <param name="phaseOffset">The place in the palette where the ring's colours begin.</param>
    public readonly record struct RingVariation(float hueShift, float saturationScale, float valueScale, int phaseOffset);
}
