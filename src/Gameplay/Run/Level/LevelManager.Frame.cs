/*
 * Advances an active run frame by frame and settles what follows when the ball gets past a ring.
 * Update adds to the game time, lets a mode session tick, then checks the current ring for an
 * escape and for crushing before the rings are processed. Escape moves _currentRingID on through
 * CalculateCurrentRing, which can also win the run, and only then refreshes the displays and pays
 * keys, cash and coins.
 */
using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The work of each frame of a run.</summary>
public sealed partial class LevelManager
{
    const float KeyFlight = 1, KeyStep = 0.05f, GrowFor = 0.1f, GrowSpeed = 5;

    /// <summary>The most keys that a run outside of the endless modes can bring.</summary>
    const int MostKeys = 50;

    bool IsStunned => _stunShockwave || _stunLightingChain;

    /// <summary>Makes the innermost ring with hit points left the current one. The run is won when there is none.</summary>
    public void CalculateCurrentRing()
    {
        // Both are read before the index moves: the analytics need the old index, and the endless
        // session the ring that was left.
        var before = _currentRingID;
        var left = CurrentRing;
        var found = m_rings.FirstStanding();
        // An endless run tries to refill its rings first, so it is won only if none stands after
        // that either.
        if (found < 0 && IsInfinite && FillInfiniteRings()) found = m_rings.FirstStanding();

        if (found >= 0 && found != before && !IsModeRun) Guarded.Call<ILevelAnalytics>(l => l.RingDestroyed(before));
        if (found != before && DungeonMap != null) _stagnationTimer = 0;
        _currentRingID = found;
        m_rings.ShowDepths(found);
        if (found >= 0 && _infinite != null) TellRingsPassed(_infinite, left);
        if (found < 0) Win();
    }

    public void UpdateLevelProgress()
    {
        if (LevelProgressInfo.Instance is not { } display) return;
        if (IsInfinite)
        {
            if (!_active) display.SetCustomText("");
        }
        else if (_dungeon != null)
        {
            // Whole-number division rounds down: 2 of 3 broken rings give 66.
            var percent = m_rings.Length == 0 ? 0 : 100 * RingsBroken / m_rings.Length;
            display.SetCustomText(LevelProgressInfo.TwoLines(_dungeon.HudTitle, percent));
        }
        else display.SetProgress(m_level, ProgressRatio(_currentRingID));
    }

    public void UpdateDisplayRingHPs()
    {
        // An index of -1 passes this check; CurrentRing is then null, hp becomes -1 and the label
        // is emptied.
        if (m_textRingHP.Live() is not { } label || _currentRingID >= m_rings.Length) return;
        var hp = CurrentRing is { } ring ? Math.Ceiling(ring.HP) : -1;
        if (hp == _shownHp) return;
        _shownHp = hp;
        label.Text = hp < 0 ? "" : FormatCount.GetFormat(hp);
    }

    /// <summary>Widens the current ring for a moment.</summary>
    public IEnumerator PlayGrowAnimation()
    {
        // The last frame is not cut short, so the growth depends on the frame time: frames of 0.03
        // s take four steps of 0.15, 0.6 in all rather than 0.5.
        for (var left = GrowFor; left > 0;)
        {
            left -= Time.Delta;
            GrowRing(GrowSpeed * Time.Delta);
            yield return null;
        }
    }

    protected override void Update()
    {
        if (!_active) return;
        var seconds = Time.Delta;
        _gameTimer += seconds;
        if (IsModeRun) Guarded.On(this, seconds, static (run, seconds) => run.TickMode(seconds));
        // Checked again because the mode's tick may have ended play or changed the current ring.
        if (!_active || CurrentRing is not { } ring) return;

        // Read before Escape can make another ring current, so that the crush check uses the
        // radius of the ring this frame began with.
        var radius = ring.Scale;
        if (ring.IsLeftBy(m_player)) Escape(ring);
        if (RingRow.IsCrushed(radius, m_player.Scale) && !_reviveProcess)
            DestroyPlayer(CurrentRing is { IsBombExploding: true } ? "bomb" : "crush");
        if (!IsStunned) m_rings.Process(_currentRingID);
    }

    void TickMode(float seconds)
    {
        if (_infinite != null) TickInfinite(_infinite, seconds);
        else if (DungeonMap is { } stage && Stagnates(seconds, stage.StagnationSeconds, stage.StagnationShrinkMultiplier))
            stage.OnStagnation();
        HighlightGates();
    }

    /// <summary>Makes a ring shrink faster when it holds the ball for too long. Returns whether that begins in this frame.</summary>
    bool Stagnates(float seconds, float limit, float shrinkMultiplier)
    {
        if (CurrentRing is not { } ring) return false;
        var before = _stagnationTimer;
        // A stun, a freeze or a revive pauses the timer without resetting it; CalculateCurrentRing
        // resets it when the ring changes.
        if (!IsStunned && !ring.IsFrozen && !_reviveProcess) _stagnationTimer += seconds;
        ring.SetShrinkMultiplier(_stagnationTimer >= limit ? shrinkMultiplier : 1);
        // True only in the frame that crosses the limit: with a limit of 10, going from 9.99 to
        // 10.01 returns true, and the next frame, starting at 10.01, false.
        return before < limit && _stagnationTimer >= limit;
    }

    /// <summary>Handles a ball that has slipped through the opening of the current ring.</summary>
    void Escape(Ring ring)
    {
        // Must come before CalculateCurrentRing, which moves the index. With 40 rings already
        // removed and index 2, the session is told 42.
        TimeAttack?.OnRingEscaped(_ringsPassedOffset + _currentRingID);
        ring.Dissolve();
        _isEscaping = true;
        CalculateCurrentRing();
        _isEscaping = false;
        UpdateDisplayRingHPs();
        UpdateLevelProgress();
        PayEscapeKey();
        PayEscape();
        Guarded.Call<IAudioSystem>(static a => a.PlaySFX(RunSounds.RingGone));
    }

    void PayEscapeKey()
    {
        // The session decides in an endless run; the comparison with MostKeys applies only without
        // one.
        if (_infinite?.TryGrantEscapeKey() ?? _keysCollected < MostKeys)
        {
            GrantKeys(1);
            _keysCollected++;
            if (_dungeon is IDungeonRunEscapeKeys keys) keys.EscapeKeysCollected = _keysCollected;
            if (_infinite is null && _keysCollected == MostKeys) ShowKeyLimit(true);
        }
        // Outside the branch above, so that the message also appears when the session refused the
        // key.
        if (_infinite is { IsKeyLimitReached: true }) ShowKeyLimit(true);
    }

    void PayEscape()
    {
        var cash = (long)GameManager.SCashWave;
        _globalVariables.AddCurrency(Currency.Cash, cash, save: true);
        // Stays 0 in endless runs, whose session keeps its own tally, and on dungeon maps; the
        // event below then reports 0 coins.
        var coins = 0;
        if (_infinite != null) _infinite.AddCoinTally(GameManager.SCoinWave);
        else if (GrantsCoinIncome)
        {
            coins = CoinIncome.Of(GameManager.SCoinWave);
            _globalVariables.AddCurrency(Currency.Coins, coins, save: true);
            AddCoinEarned(coins);
            AddRawCoinIncome(GameManager.SCoinWave);
        }
        RunEvents.Send(GameplayEvents.EscapePerformed);
        RunEvents.Earned(RunEvents.Cash, cash);
        RunEvents.Earned(RunEvents.Coins, coins);
    }

    /// <summary>Adds keys and lets them fly from the ball to their counter.</summary>
    void GrantKeys(int count)
    {
        Guarded.Call<IVFXSystem>(effects =>
        {
            var from = effects.ConvertCoordinatesWorldToScreenPoint(m_player.Position);
            effects.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, Currency.Keys, from, count, KeyFlight, KeyStep);
        });
        _globalVariables.For("run").AddCurrency(Currency.Keys, count, save: true);
    }

    void HighlightGates()
    {
        // Covers the current ring and the next one out. With index 4 of 5 rings only ring 4 is
        // visited, and with index -1 only ring 0.
        for (var i = Math.Max(0, _currentRingID); i <= _currentRingID + 1 && i < m_rings.Length; i++)
        {
            var ring = m_rings[i];
            ring.SetGateHighlight((ring.IsGate || ring.IsClock) && ring.HP > 0);
        }
    }

    void ShowRingHp(bool show)
    {
        if (m_textRingHP.Live() is { } label) label.Object.ActiveSelf = show;
    }

    void ClearRingHp()
    {
        // Keeps the remembered value in step with the empty label; otherwise UpdateDisplayRingHPs
        // would skip a ring with the same hit points as the last one shown.
        _shownHp = -1;
        if (m_textRingHP.Live() is { } label) label.Text = "";
    }

    static void ShowKeyLimit(bool show) => Guarded.Call<ILobbyBar>(bar => bar.ShowMessage(show));
}
