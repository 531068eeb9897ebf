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

    /// <summary>The arrangement of the palette along a ring.</summary>
    public enum ArcPattern
    {
        Flat = 0,
        SoftBlend = 1,
        HardSectors = 2,
        RepeatedMotif = 3,
    }

    /// <summary>The change of colours from ring to ring.</summary>
    [Flags]
    public enum Progression
    {
        None = 0,
        HueRotate = 1,
        PhaseRotate = 2,
        DepthRamp = 4,
        PaletteBands = 8,
    }

    /// <summary>The colour style that the rings of a level share. Hues are in turns.</summary>
    public record struct Style
    {
        public HueScheme hue;

        public ArcPattern pattern;

        public float baseHue;

        public int paletteSize;

        public int sectorCount;

        /// <summary>The number of times that a motif is repeated around the ring.</summary>
        public int symmetryOrder;

        public float hueSpreadDegrees;

        /// <summary>The place along the arc, from 0 to 1, where a soft blend reaches its last colour.</summary>
        public float seam;

        public float saturation;

        public float value;

        /// <summary>The saturation of the palest colour as a share of the full one.</summary>
        public float monochromeContrast;

        public Progression progression;

        public float hueStepPerRing;

        public int phaseStepPerRing;

        /// <summary>The number of rings that share a band's hue.</summary>
        public int bandLength;

        public float bandHueShift;
    }

    /// <summary>The difference between one ring and the style.</summary>
    /// <param name="hueShift">The shift of the hue, in turns.</param>
    /// <param name="phaseOffset">The index in the palette at which the ring's colours begin.</param>
    public readonly record struct RingVariation(float hueShift, float saturationScale, float valueScale, int phaseOffset);
}
