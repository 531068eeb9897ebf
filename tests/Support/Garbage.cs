namespace Spindrift.Tests;

static class Garbage
{
    /// <summary>
    /// The bytes that the work allocates. The runtime sometimes counts some of its own, so the least of several rounds is returned.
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
