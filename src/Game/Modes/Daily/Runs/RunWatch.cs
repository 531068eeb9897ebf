namespace Spindrift.Modes;

/// <summary>Tells a run when the game loses focus or quits, or the run's scene ends. Part of the run's level.</summary>
sealed class RunWatch(DailyRunSession run) : Component
{
    protected override void Focused(bool focused) => run.OnFocusChanged(focused);

    protected override void Paused(bool paused)
    {
        if (paused) run.SaveSnapshot();
    }

    protected override void Quitting() => run.SaveSnapshot();

    /// <summary>Ends the run with its level, since it would otherwise block its mode for good.</summary>
    protected override void Destroyed()
    {
        if (!Game.IsQuitting) run.OnRunFinished(new InfiniteRunStats(exitedFromMenu: true, 0, CoinIncome.Multiplier, 0));
    }
}
