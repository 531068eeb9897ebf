using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Endless runs: rings come from the mode's stream, and those left behind are used again.</summary>
public sealed partial class LevelManager
{
    /// <summary>Broken rings that stay inside the current one.</summary>
    const int InfiniteDeadRingsKept = 3;

    readonly List<Ring> _infiniteCreatedRings = [];
    readonly Stack<Ring> _infiniteSpareRings = [];

    void TickInfinite(IInfiniteRunSession run, float seconds)
    {
        FillInfiniteRings();
        run.OnActiveTick(seconds);
        if (run is ITimeAttackRunSession timed)
        {
            if (!_reviveProcess) timed.TickTimer(seconds);
            if (timed.IsTimeUp)
            {
                HandleTimeUp(timed, diedOnTimeUp: false);
                return;
            }
        }
        if (HasCurrentRing)
        {
            var ring = m_rings[_currentRingID];
            if (StagnationRuns(ring)) _stagnationTimer += seconds;
            ring.SetShrinkMultiplier(_stagnationTimer >= run.StagnationSeconds ? run.StagnationShrinkMultiplier : 1);
        }
        UpdateGateHighlights();
    }

    void TellRingsPassed(IInfiniteRunSession run)
    {
        var passed = RingsPassed;
        if (passed != run.Score) _stagnationTimer = 0;
        var keys = run.OnRingsPassed(passed);
        if (keys <= 0) return;
        GrantKeys(keys);
        if (run.IsKeyLimitReached) ShowKeyLimit(true);
    }

    /// <summary>Keeps enough rings ahead of the ball. Returns whether any came.</summary>
    bool FillInfiniteRings()
    {
        var run = _infinite!;
        var grew = false;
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
        model.scale = outermost.Scale + run.RingSpacing;
        if (!_infiniteSpareRings.TryPop(out var ring))
        {
            ring = RingFactory.CreateBare(outermost.Object.Parent!);
            _infiniteCreatedRings.Add(ring);
        }
        var index = m_rings.Length;
        RingFactory.Configure(ring, model, run.LineMaterial, run.SlowEffectMaterial, index + _ringsPassedOffset, picture: null);
        ring.Initialize(model.hp, index, this);
        ring.Depth = index - Math.Max(0, _currentRingID);
        ring.ResetVisual(0);
        m_rings = [.. m_rings, ring];
        return true;
    }

    void DropInfiniteRings()
    {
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

    /// <summary>Every ring that was made for an endless run is free again.</summary>
    void ReleaseInfiniteRings()
    {
        _infiniteSpareRings.Clear();
        foreach (var ring in _infiniteCreatedRings)
        {
            ring.Object.ActiveSelf = false;
            _infiniteSpareRings.Push(ring);
        }
    }
}
