/*
 * Feeds an endless run with rings and reports its progress to the mode's session. TickInfinite
 * tops up the rings ahead of the ball, lets the session and its clock advance, and then checks for
 * stagnation. Rings are appended outside the last one and dropped from the front of m_rings, and
 * _ringsPassedOffset makes up for the dropped ones. Rings created here are hidden and reused
 * instead of being destroyed.
 */
namespace Spindrift.Gameplay;

/// <summary>Endless runs: rings come from the mode one by one, and those left behind are reused.</summary>
public sealed partial class LevelManager
{
    /// <summary>The number of broken rings to keep inside the current one.</summary>
    const int InfiniteDeadRingsKept = 3;

    /// <summary>
    /// Holds each ring made by AppendInfiniteRing, whether in play or spare. Rings from elsewhere
    /// are hidden when dropped but not reused.
    /// </summary>
    readonly List<Ring> _infiniteCreatedRings = [];
    readonly Stack<Ring> _infiniteSpareRings = [];

    void BeginEndless(IInfiniteRunSession run)
    {
        InfinitePlaytestLog.BeginRun(_gameTimer, _expEarned);
        Guarded.On(run, static run => run.OnRunStarted());
    }

    void FinishEndless(IInfiniteRunSession run)
    {
        var stats = new InfiniteRunStats(_exitRequestedFromMenu, _expEarned, CoinIncome.Multiplier, _revives);
        Guarded.On(run, stats, static (run, stats) => run.OnRunFinished(stats));
        // Read after OnRunFinished, so that the session can settle the payout first. It replaces
        // the coins counted during the run, and ContinueGiveUp then reports this amount.
        _coinEarned = run.CoinsPaid;
        RunEvents.Earned(RunEvents.Coins, _coinEarned);
        InfinitePlaytestLog.Event("run_end")?.Add("score", run.Score).Add("keys", run.KeysCollected).Add("revives", _revives)
            .Add("coins_paid", _coinEarned).Add("hits", _expEarned).Add("active_t", InfinitePlaytestLog.ActiveSince(_gameTimer))
            .Add("exited", _exitRequestedFromMenu).AddPlayerState().Write();
        InfinitePlaytestLog.EndRun("run_end");
    }

    void TickInfinite(IInfiniteRunSession run, float seconds)
    {
        FillInfiniteRings();
        run.OnActiveTick(seconds);
        if (run is ITimeAttackRunSession timed)
        {
            // The clock stands still while the rings make room after a revive.
            if (!_reviveProcess) timed.TickTimer(seconds);
            if (timed.IsTimeUp)
            {
                HandleTimeUp(timed, diedOnTimeUp: false);
                // The run is now halted for an answer, so stagnation is not advanced in this tick.
                return;
            }
        }
        Stagnates(seconds, run.StagnationSeconds, run.StagnationShrinkMultiplier);
    }

    /// <param name="left">The previous current ring.</param>
    void TellRingsPassed(IInfiniteRunSession run, Ring? left)
    {
        var passed = RingsPassed;
        // Logged before the reset below, because the entry records whether the ball was
        // stagnating.
        if (passed > run.Score)
            InfinitePlaytestLog.RingPassed(left, passed, _isEscaping, _stagnationTimer >= run.StagnationSeconds, _gameTimer, _expEarned);
        if (passed != run.Score) _stagnationTimer = 0;
        var keys = run.OnRingsPassed(passed);
        if (keys <= 0) return;
        GrantKeys(keys);
        if (run.IsKeyLimitReached) ShowKeyLimit(true);
    }

    void LogLoss(string cause) =>
        InfinitePlaytestLog.Event(_exitRequestedFromMenu ? "exit" : "death")?.Add("cause", cause).AddScore().Add("revives", _revives)
            .Add("active_t", InfinitePlaytestLog.ActiveSince(_gameTimer)).Add("stagnation_t", _stagnationTimer)
            .AddRing(CurrentRing).AddPlayerState().Write();

    /// <summary>
    /// Without a card, the entry gets level -1 and is not marked as new.
    /// </summary>
    static void LogPick(OfferCard? card) =>
        InfinitePlaytestLog.Event("card_pick")?.Add("card", card?.cardConfig.cardName).Add("level", card?.cardLevel ?? -1)
            .Add("rarity", card?.rarity.ToString()).Add("new", card is { isNew: true }).AddScore().Write();

    /// <summary>Keeps enough rings ahead of the ball. Returns whether any were added.</summary>
    bool FillInfiniteRings()
    {
        var run = _infinite!;
        var grew = false;
        // With 12 rings, the current one at 5 and a minimum of 8, 7 remain, so one is added. An
        // empty array is left alone because a new ring is placed by the outermost one. The loop
        // also ends when the mode has no next ring.
        while (m_rings.Length > 0 && m_rings.Length - Math.Max(_currentRingID, 0) < run.MinAliveRings)
        {
            if (!AppendInfiniteRing(run)) break;
            grew = true;
        }
        DropInfiniteRings();
        return grew;
    }

    bool AppendInfiniteRing(IInfiniteRunSession run)
    {
        if (run.NextRing() is not { } model) return false;
        var outermost = m_rings[^1];
        // Spacing is measured from the outermost ring's FullScale.
        model.scale = outermost.FullScale + run.RingSpacing;
        if (!_infiniteSpareRings.TryPop(out var ring))
        {
            ring = RingFactory.CreateBare(outermost.Object.Parent!);
            _infiniteCreatedRings.Add(ring);
        }
        var index = m_rings.Length;
        // Adding the offset numbers the ring over the whole run, not by its place in the shortened
        // array.
        RingFactory.Configure(ring, model, run.LineMaterial, run.SlowEffectMaterial, index + _ringsPassedOffset, picture: null);
        ring.Initialize(model.hp, index, this);
        ring.Depth = index - Math.Max(0, _currentRingID);
        ring.ResetVisual(0);
        m_rings = [.. m_rings, ring];
        return true;
    }

    void DropInfiniteRings()
    {
        // At index 5 this is 2: two rings go, the index becomes 3 and the offset grows by 2, so
        // their sum stays 5. The array, index and offset must change together. Up to index 3
        // nothing is dropped.
        var dropped = _currentRingID - InfiniteDeadRingsKept;
        if (dropped < 1) return;
        for (var i = 0; i < dropped; i++)
        {
            var ring = m_rings[i];
            ring.SetGateHighlight(false);
            ring.Object.ActiveSelf = false;
            if (_infiniteCreatedRings.Contains(ring)) _infiniteSpareRings.Push(ring);
        }
        m_rings = m_rings[dropped..];
        _currentRingID -= dropped;
        _ringsPassedOffset += dropped;
    }

    /// <summary>Makes all rings of an endless run available for reuse.</summary>
    void ReleaseInfiniteRings()
    {
        // Rings that are already spare are in the created list too. Without clearing, they would
        // be stacked twice and one ring could be appended in two places.
        _infiniteSpareRings.Clear();
        foreach (var ring in _infiniteCreatedRings)
        {
            ring.Object.ActiveSelf = false;
            _infiniteSpareRings.Push(ring);
        }
    }
}
