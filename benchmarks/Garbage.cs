namespace Spindrift.Bench;

/// <summary>Bytes that the mean frame of a busy run allocates, of those with or without a hit.</summary>
sealed class Garbage(string name, bool atHits, bool withCards = false, bool asDuel = false) : Figure(name, "bytes")
{
    const int Frames = 3000;

    BusyRun? _run;

    protected override double Round()
    {
        _run ??= new BusyRun(withCards, asDuel);
        long bytes = 0;
        var count = 0;
        for (var i = 0; i < Frames; i++)
        {
            var (hitPoints, made) = (BusyRun.HitPoints, _run.WeighFrame());
            if (BusyRun.HitPoints < hitPoints != atHits) continue;
            bytes += made;
            count++;
        }
        return count > 0 ? (double)bytes / count : throw new InvalidOperationException("no such frame came");
    }
}
