using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Turns some rings of an endless run into clocks: one early on for certain, the others by chance and well apart. Positions count from 1.
/// </summary>
public static class ClockRingPlacer
{
    public record struct Params()
    {
        public int seed;

        /// <summary>The distance between gates. Gates and the rings before them are never clocks.</summary>
        public int gatePeriod = 10;

        public float chance = 0.06f;

        /// <summary>The least number of rings between two clocks.</summary>
        public int minGap = 5;

        /// <summary>The range of positions for the first clock.</summary>
        public int firstFrom = 8, firstTo = 12;

        /// <summary>The range of positions for the first clock when no ring of the first range can be one.</summary>
        public int fallbackFrom = 13, fallbackTo = 16;

        /// <summary>The colours of clocks; null keeps those of the ring.</summary>
        public Gradient? color;

        public static Params Default => new();
    }

    /// <summary>Returns the same rings, some of them turned into clocks. They are read one by one.</summary>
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

    /// <summary>Whether a ring can be a clock: neither it nor its place may be a hard one.</summary>
    public static bool IsAllowed(RingModel ring, int position, int gatePeriod)
    {
        gatePeriod = Math.Max(2, gatePeriod);
        return !ring.isGate && position % gatePeriod != 0 && (position + 1) % gatePeriod != 0 && ring.gapSize > 0 && !ring.isBomb;
    }

    /// <summary>Picks the position of the first clock; 0 when no ring can be one.</summary>
    static int PickGuaranteed(List<RingModel> head, in Params p, SeededRandom random)
    {
        var candidates = new List<int>();
        for (var i = Math.Max(1, p.firstFrom); i <= Math.Min(p.firstTo, head.Count); i++)
            if (IsAllowed(head[i - 1], i, p.gatePeriod)) candidates.Add(i);
        var drawn = random.Next(Math.Max(1, candidates.Count));     // drawn even when there is nothing to choose from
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
