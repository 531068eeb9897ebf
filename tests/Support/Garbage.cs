namespace Spindrift.Tests;

static class Garbage
{
    /// <summary>
    /// Bytes that the work leaves behind. The runtime counts some of its own while it compiles anew or collects, so the least of
    /// several rounds holds.
    /// </summary>
    public static long Of(Action work)
    {
        var least = long.MaxValue;
        for (var round = 0; round < 5 && least > 0; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
