namespace Spindrift.Bench;

/// <summary>Bytes that the mean frame of a busy run allocates, of those with or without a hit.</summary>
sealed class Garbage(string name, bool atHits) : Figure(name, "bytes")
{
    const int Frames = 3000;

    BusyRun? _run;

    protected override double Round()
    {
        _run ??= new BusyRun();
        long bytes = 0;
        var count = 0;
        for (var i = 0; i < Frames; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var hasHit = _run.PlayFrame();
            if (hasHit != atHits) continue;
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            count++;
        }
        return count > 0 ? (double)bytes / count : throw new InvalidOperationException("no such frame came");
    }
}
