using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Marks some rings of a stream as clocks: one early on for certain, the others by chance and well apart. Positions count from 1.
/// </summary>
public static class ClockRingPlacer
{
    public record struct Params()
    {
        public int seed;

        /// <summary>As in the stream: gates and the rings before them never carry a clock.</summary>
        public int gatePeriod = 10;

        public float chance = 0.06f;

        /// <summary>Rings between two clocks.</summary>
        public int minGap = 5;

        /// <summary>The first clock stands between these positions,</summary>
        public int firstFrom = 8, firstTo = 12;

        /// <summary>or between these when none of the former will do.</summary>
        public int fallbackFrom = 13, fallbackTo = 16;

        /// <summary>Replaces the colours of clocks.</summary>
        public Gradient? color;

        public static Params Default => new();
    }

    /// <summary>The same rings, one after another as they are read.</summary>
    public static IEnumerable<RingModel> Apply(IEnumerable<RingModel> source, Params p)
    {
        var random = new SeededRandom(unchecked(p.seed * 31 + 24301));
        using var rings = source.GetEnumerator();
        var head = new List<RingModel>();
        while (head.Count < Math.Max(p.firstTo, p.fallbackTo) && rings.MoveNext()) head.Add(rings.Current);

        var first = PickGuaranteed(head, p, random);
        var chanceFrom = first > 0 ? first : p.fallbackTo;
        var lastClock = int.MinValue / 2;
        for (var position = 1; ; position++)
        {
            RingModel ring;
            if (position <= head.Count) ring = head[position - 1];
            else if (rings.MoveNext()) ring = rings.Current;
            else yield break;

            var draw = random.NextDouble();
            if (position == first || (position > chanceFrom && IsRandomClock(ring, position, lastClock, draw, p)))
            {
                MarkClock(ring, p);
                lastClock = position;
            }
            yield return ring;
        }
    }

    /// <summary>Whether a ring can be a clock: not where the run gets hard, and not one that is hard itself.</summary>
    public static bool IsAllowed(RingModel ring, int position, int gatePeriod)
    {
        gatePeriod = Math.Max(2, gatePeriod);
        return !ring.isGate && position % gatePeriod != 0 && (position + 1) % gatePeriod != 0 && ring.gapSize > 0 && !ring.isBomb;
    }

    /// <summary>The position of the first clock; 0 when no ring will do.</summary>
    static int PickGuaranteed(List<RingModel> head, in Params p, SeededRandom random)
    {
        var candidates = new List<int>();
        for (var i = Math.Max(1, p.firstFrom); i <= Math.Min(p.firstTo, head.Count); i++)
            if (IsAllowed(head[i - 1], i, p.gatePeriod)) candidates.Add(i);
        var drawn = random.Next(Math.Max(1, candidates.Count));     // also when there is nothing to choose
        if (candidates.Count > 0) return candidates[drawn];

        for (var i = Math.Max(1, p.fallbackFrom); i <= Math.Min(p.fallbackTo, head.Count); i++)
            if (IsAllowed(head[i - 1], i, p.gatePeriod)) return i;
        return 0;
    }

    static bool IsRandomClock(RingModel ring, int position, int lastClock, double draw, in Params p) =>
        position - lastClock > Math.Max(0, p.minGap) && IsAllowed(ring, position, p.gatePeriod) && draw < p.chance;

    static void MarkClock(RingModel ring, in Params p)
    {
        ring.isClock = true;
        if (p.color != null) ring.lineColor = p.color.Copy();
    }
}
