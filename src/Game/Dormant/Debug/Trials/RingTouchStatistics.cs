/*
 * Keeps a running touch rate for each range of ring sizes and logs it at each touch. The time is
 * the sum of the gaps between touches in the same range, so it includes time spent on rings of
 * other sizes in between.
 */
using System.Numerics;
using Spindrift.DebugTools;

namespace Spindrift.Dormant;

/// <summary>Measures the rate of touches in the first range that contains the ring's size.</summary>
public sealed class RingTouchStatistics : Component
{
    public sealed class RingSizeRange
    {
        public string name = "";
        public int touchCount;
        public float minSize, maxSize, totalTimeBetweenTouches, lastTouchTime, averageTouchesPerSecond;
    }

    public RingSizeRange[] ringSizeRanges = [];

    public static RingTouchStatistics? Instance => Trial.Latest<RingTouchStatistics>().Live();

    public Dictionary<string, RingSizeRange> sizeRangeLookup { get; private set; } = [];

    public void RecordRingTouch(float ringSize)
    {
        if (Array.Find(ringSizeRanges, range => new Vector2(range.minSize, range.maxSize).Holds(ringSize)) is not { } range) return;
        range.touchCount++;
        // A lastTouchTime of 0 means no touch yet, so the first one adds to the count but not to
        // the time. The average stays 0 until a second touch gives a gap.
        if (range.lastTouchTime > 0) range.totalTimeBetweenTouches += (float)Time.Now - range.lastTouchTime;
        if (range.totalTimeBetweenTouches > 0) range.averageTouchesPerSecond = range.touchCount / range.totalTimeBetweenTouches;
        range.lastTouchTime = (float)Time.Now;
        Log.Info($"Касание: {range.name}. TPS: {range.averageTouchesPerSecond.Written("F2")}");
    }

    public void PrintStatistics()
    {
        foreach (var range in ringSizeRanges)
        {
            Log.Info($"Диапазон: {range.name} ({range.minSize}-{range.maxSize}) | Касаний: {range.touchCount} | "
                + $"TPS: {range.averageTouchesPerSecond.Written("F2")}");
        }
    }

    protected override void Wake()
    {
        Trial.Latest<RingTouchStatistics>() = this;
        // Names must be unique, since a duplicate makes ToDictionary throw.
        sizeRangeLookup = ringSizeRanges.ToDictionary(static range => range.name);
    }
}
