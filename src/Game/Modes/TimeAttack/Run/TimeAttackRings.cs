/*
 * Builds the sequence of rings in three steps: the shared daily generator makes the layout,
 * ClockRingPlacer adds the clocks, and Recolor paints the outcome. Layout and clocks use the same
 * seed. The mode's own tail settings replace the shared ones before anything is generated.
 */
namespace Spindrift.Modes;

/// <summary>Generates the day's rings, with clocks among them. All have one colour, so that those with extra time stand out.</summary>
static class TimeAttackRings
{
    static readonly Gradient RingColor = Solid(new(0.24f, 0.55f, 1)), ClockColor = Solid(new(0.15f, 0.9f, 0.45f)), GateColor = Striped();

    internal static IEnumerable<RingModel> Generate(TimeAttackConfig config, int seed, float horizon)
    {
        var layout = DailyRings.Parameters(config.Tail, seed) with
        {
            secondsPerRing = config.SecondsPerRing, solidChance = config.SolidChance, solidHpMultiplier = 0, gateHasGap = config.GateHasGap,
        };
        var clocks = new ClockRingPlacer.Params
        {
            seed = seed, gatePeriod = config.Tail.GatePeriod, chance = config.ClockChance, minGap = config.ClockMinGap,
            firstFrom = config.ClockFirstFrom, firstTo = config.ClockFirstTo,
            fallbackFrom = config.ClockFallbackFrom, fallbackTo = config.ClockFallbackTo,
        };
        // Colours come last because they depend on which rings became clocks. Select is lazy, so a
        // ring is painted only when it is taken.
        return ClockRingPlacer.Apply(DailyRings.Generate(layout, DailyRings.PowerNow(), horizon), clocks).Select(Recolor);
    }

    static RingModel Recolor(RingModel ring)
    {
        // A gate keeps its stripes even if it is a clock. The copy keeps rings from sharing one
        // gradient object.
        ring.lineColor = (ring.isGate ? GateColor : ring.isClock ? ClockColor : RingColor).Copy();
        return ring;
    }

    static Gradient Solid(Color color) => new(color, color);

    static Gradient Striped()
    {
        var keys = new ColorKey[Gradient.MostKeys];
        // Even keys are violet and odd ones white, at equal distances: of 8 keys, the last would
        // stand at 0.875.
        for (var i = 0; i < keys.Length; i++) keys[i] = new(i % 2 == 0 ? new Color(0.69f, 0.3f, 1) : Color.White, (float)i / keys.Length);
        var stripes = new Gradient { Mode = GradientMode.Stepped };
        stripes.SetKeys(keys, [new(1, 0), new(1, 1)]);
        return stripes;
    }
}
