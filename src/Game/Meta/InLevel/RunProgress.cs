namespace Spindrift.Meta;

/// <summary>How far the running level has come, of whatever mode it is.</summary>
static class RunProgress
{
    /// <summary>What counts as all where the run has no end.</summary>
    const int EndlessRings = 18;

    internal static int Percent => LevelProgressInfo.Instance?.CurrentProgress ?? 0;

    /// <summary>Rings behind the ball, and all of them: one at least.</summary>
    internal static (int Passed, int All) Rings() => Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current switch
    {
        LevelManager { IsInfinite: true } run => (Math.Min(run.RingsPassed, EndlessRings), EndlessRings),
        LevelManager run => (run.RingsPassed, Math.Max(1, run.Rings.Length)),
        { Rings.Length: > 0 } duel => (duel.Rings.Length - duel.GetAllRings().Count, duel.Rings.Length),
        _ => (EndlessRings * Percent / 100, EndlessRings),
    };
}
