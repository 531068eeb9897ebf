/*
 * Steps a run of thirty turning rings for 3000 frames and measures what each step allocates on
 * this thread. A frame in which World.Sent changed counts as a hit and may allocate; the others
 * should take nothing.
 */
namespace Spindrift.Tests;

public class RunCostTests
{
    [Fact]
    public void Only_hits_make_garbage_and_little_of_it()
    {
        using var play = new Play();
        var rings = Play.Rings(30, hp: 1e6);
        foreach (var ring in rings) ring.useRotate = true;
        play.Build(rings);
        play.Game.Play(20);
        int hits = 0, wasteful = 0;
        long atHits = 0;
        for (var frame = 0; frame < 3000; frame++)
        {
            var sent = play.World.Sent;
            var before = GC.GetAllocatedBytesForCurrentThread();
            play.Game.Game.Step(TestGame.Frame);
            var taken = GC.GetAllocatedBytesForCurrentThread() - before;
            if (play.World.Sent != sent) (hits, atHits) = (hits + 1, atHits + taken);
            else if (taken > 0) wasteful++;
        }
        // At least 30 hits also keep the division below from dividing by zero.
        Assert.InRange(hits, 30, 1000);
        Assert.InRange(atHits / hits, 0, 1024);
        Assert.InRange(wasteful, 0, 5);         // the runtime itself takes a little while it compiles anew
    }
}
