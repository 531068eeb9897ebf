namespace Spindrift.Meta;

/// <summary>The progress of the running level in any mode.</summary>
static class RunProgress
{
    /// <summary>The number of rings that counts as complete in endless runs.</summary>
    const int EndlessRings = 18;

    internal static int Percent => LevelProgressInfo.Instance?.CurrentProgress ?? 0;

    /// <summary>The number of passed rings and of all rings, which is at least 1.</summary>
    internal static (int Passed, int All) Rings() => Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current switch
    {
        LevelManager { IsInfinite: true } run => (Math.Min(run.RingsPassed, EndlessRings), EndlessRings),
        LevelManager run => (run.RingsPassed, Math.Max(1, run.Rings.Length)),
        { Rings.Length: > 0 } duel => (duel.Rings.Length - duel.GetAllRings().Count, duel.Rings.Length),
        _ => (EndlessRings * Percent / 100, EndlessRings),
    };
}
