namespace Spindrift.Modes;

/// <summary>Lives in the level of a run, and tells it what happens around: the player looks away, quits, or the scene goes.</summary>
sealed class RunWatch(DailyRunSession run) : Component
{
    protected override void Focused(bool focused) => run.OnFocusChanged(focused);

    protected override void Paused(bool paused)
    {
        if (paused) run.SaveSnapshot();
    }

    protected override void Quitting() => run.SaveSnapshot();

    /// <summary>A run without its level would keep its mode busy for good.</summary>
    protected override void Destroyed()
    {
        if (!Game.IsQuitting) run.OnRunFinished(new InfiniteRunStats(exitedFromMenu: true, 0, CoinIncome.Multiplier, 0));
    }
}
