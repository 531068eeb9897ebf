/*
 * Stops a run on death, victory, exit or lack of time, and either resumes it or settles its
 * result. A loss enters through DestroyPlayer, which halts play and then waits for a revive, asks
 * the time attack mode, or gives up at once; ContinueWithRevive and ContinueGiveUp are the two
 * ways out. _active and _roundEnded tell whether play is on or halted, and _runFinished closes the
 * run so that late answers have no effect. Delayed steps go through EndWith, which keeps one
 * ending under way at a time.
 */
using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The end of a run, and its continuation after the ball was lost.</summary>
public sealed partial class LevelManager
{
    /// <summary>
    /// The offer waits 0.75 seconds. After a revive the rings grow for one second at speed 4, so by
    /// about 4 in total.
    /// </summary>
    const float OfferAfter = 0.75f, ReviveFor = 1, ReviveGrowSpeed = 4;

    /// <summary>The least number of keys with which the first runs end, for a player without campaign progress.</summary>
    const int FirstKeys = 5;

    /// <summary>Destroys the ball because of a spike.</summary>
    public void DestroyPlayer() => DestroyPlayer("spike");

    /// <param name="cause">The reason: "crush", "bomb", "spike" or "exit".</param>
    public void DestroyPlayer(string cause)
    {
        // StopPlay clears _active, so a second hit on the same ball ends here and the loss is
        // logged and handled once.
        if (!_active) return;
        StopPlay();
        LogLoss(cause);
        // Leaving from the menu skips the time attack path and the revive offer. A campaign run
        // also gives up directly while the runs count is 0 or 1, so a revive is offered there from
        // a count of 2 onwards.
        if (TimeAttack is { } timed && !_exitRequestedFromMenu)
        {
            Guarded.On(timed, cause, static (timed, cause) => timed.OnDeath(cause));
            // Read after OnDeath, so that time the mode takes away for the death is already
            // counted.
            if (timed.IsTimeUp) HandleTimeUp(timed, diedOnTimeUp: true);
            else EndWith(ReviveSoon());
        }
        else if (_exitRequestedFromMenu || (!IsModeRun && _globalVariables.GetCampaignRunsCount() <= 1)) ContinueGiveUp();
        else EndWith(OfferReviveSoon());

        // ContinueWithRevive opens the ring again with the opposite call.
        if (cause is "crush" or "bomb") CurrentRing?.Snap(shut: true);
        m_player.Shatter();
        LevelInfoController.Instance?.Hide();
    }

    /// <summary>Continues the run after a revive. The ball returns where it was lost, and the rings make room for it.</summary>
    public void ContinueWithRevive()
    {
        // A revive needs a halted run that has not been settled. This drops an answer that arrives
        // after giving up or after play has resumed.
        if (_runFinished || !_roundEnded) return;
        // Time attack revives are free and are not reported as used.
        if (!IsTimeAttack) RunEvents.Send(GameplayEvents.ReviveUsed);
        // A request left standing would turn the next death into an exit and skip its revive.
        _exitRequestedFromMenu = false;
        _stagnationTimer = 0;
        _revives++;
        InfinitePlaytestLog.Event("revive")?.Add("revives", _revives).AddScore().Add("free", IsTimeAttack).Write();
        _stunShockwave = _stunLightingChain = false;
        foreach (var ring in m_rings)
        {
            if (IsTimeAttack) ring.RestartExpiredBombTimer();
            else ring.RestartBombTimer();
        }
        CurrentRing?.Snap(shut: false);
        ResumePlay();
        _reviveProcess = true;
        // An earlier MakeRoom that kept running would clear _reviveProcess before the new one is
        // done.
        _reviving?.Stop();
        _reviving = Run(MakeRoom());
    }

    /// <summary>Ends the run as lost.</summary>
    public void ContinueGiveUp()
    {
        // Several paths can lead here, such as the revive window, a delayed step or the time-up
        // answer. The first one settles the run.
        if (_runFinished) return;
        _runFinished = true;
        LevelInfoController.Instance?.Hide();
        // Endless runs drop old rings and shift this index, so for them the count of the whole run
        // replaces it below. FinishEndless must come before the result is built, because it also
        // sets _coinEarned to what the mode pays.
        var reached = _currentRingID;
        if (_infinite != null)
        {
            FinishEndless(_infinite);
            reached = RingsPassed;
        }
        var result = RunEvents.RunResult(reached, _coinEarned, _expEarned);
        RunEvents.Send(GameplayEvents.RunFinished, result);
        _playerPrefs.SetInt("CoinEarn", _coinEarned);
        if (!IsModeRun) StoreCampaignLoss();
        _globalVariables.SetCurrentGameStoryPoint(1);
        TellStopped();
        if (!IsModeRun) TopUpKeys();
        // When OfferReviveSoon or ReviveSoon made this call, EndWith stops that very routine. That
        // is harmless because the call is its last step.
        EndWith(Deconstruct());
        ShowKeyLimit(false);
        ShowLoss(result);
    }

    /// <summary>Ends the run because the player leaves from the menu.</summary>
    public void ExitLevelFromMenu()
    {
        // Set before the check below, so that a waiting OfferReviveSoon or ReviveSoon sees it and
        // gives up.
        _exitRequestedFromMenu = true;
        if (_roundEnded) return;                // the run already waits for an answer that ends it
        _construction?.Stop();
        // DestroyPlayer ignores an inactive run, and the run is still inactive if the player
        // leaves while the rings are being built.
        _active = true;
        DestroyPlayer("exit");
    }

    public void PrematureExit() => ExitLevelFromMenu();

    /// <summary>Ends the level without a result.</summary>
    public void StopLevelSilently()
    {
        _construction?.Stop();
        if (_roundEnded) return;
        StopPlay();
        // Closes the run without sending RunFinished or saving, so later revive or time-up answers
        // return early.
        _runFinished = true;
        InfinitePlaytestLog.EndRun("stopped");
        TellStopped();
        ShowKeyLimit(false);
        EndWith(Deconstruct());
    }

    /// <summary>Adds gems and keys after their flight has reached the counters.</summary>
    public IEnumerator DelayedAddCurrency(int gems, int keys)
    {
        // Three further frames pass after the wait. Amounts of zero or less are skipped.
        yield return Wait.Seconds(3.55f);
        for (var i = 0; i < 3; i++) yield return null;
        if (gems > 0) _globalVariables.For("run").AddCurrency(Currency.Gems, gems, save: true);
        if (keys > 0) _globalVariables.For("run").AddCurrency(Currency.Keys, keys, save: true);
    }

    void Win()
    {
        // One past the last index, so no ring counts as still standing.
        _currentRingID = m_rings.Length;
        StopPlay();
        m_player.FlyFree();
        _runFinished = true;
        LevelInfoController.Instance?.Hide();
        var result = RunEvents.RunResult(m_rings.Length, _coinEarned, _expEarned);
        RunEvents.Send(GameplayEvents.RunFinished, result);
        // A dungeon stage takes over here. The campaign's saving, key top-up and end screen below
        // do not run for it.
        if (_dungeon != null)
        {
            ClearStage(_dungeon);
            return;
        }
        Guarded.Call<ILevelScenarioEvents>(l => l.SendWin(LevelTitle, _coinEarned));
        if (!IsInfinite) Guarded.Call<ICampaignIncomeLog>(c => c.RecordLevelIncome(_rawCoinIncome));
        _playerPrefs.SetInt("CoinEarn", _coinEarned);
        SaveProgress();
        _globalVariables.SetCurrentGameStoryPoint(1);
        TellStopped();
        TopUpKeys();
        ShowKeyLimit(false);
        Guarded.Call<ILevelAnalytics>(l => l.LevelComplete(completed: true, _gameTimer, result));
        Guarded.Call<IGlobalStatesController>(static g => g.ShowBehaviourElements(BehaviourElements.EndOfLevel));
    }

    /// <summary>
    /// The session is called last, when the run has been told to stop and the level progress is
    /// updated.
    /// </summary>
    void ClearStage(IDungeonStageSession stage)
    {
        _globalVariables.SetCurrentGameStoryPoint(1);
        TellStopped();
        ShowKeyLimit(false);
        UpdateLevelProgress();
        stage.OnStageCleared(DungeonStats());
    }

    void StoreCampaignLoss()
    {
        if (m_level == 0) _playerPrefs.SetInt("ftue_lvl1_losses", _playerPrefs.GetInt("ftue_lvl1_losses", 0) + 1);
        SaveProgress();
        var progress = ProgressRatio(RingsBroken);
        Guarded.Call<ILevelScenarioEvents>(scenario =>
        {
            if (_exitRequestedFromMenu) scenario.SendPrematureExit(LevelTitle, _coinEarned, progress);
            else scenario.SendLose(LevelTitle, _coinEarned, progress);
        });
    }

    void SaveProgress()
    {
        // The fallback if there is no saver or it throws, since Guarded then leaves best
        // unchanged. With 6 rings broken and a saver returning 8, the stats show the ratios for 6
        // and 8.
        var best = RingsBroken;
        Guarded.On(breakSever, saver => best = saver.TrySaveMaxRingBreak(m_level, RingsBroken, m_rings.Length, _wasGenerated));
        Guarded.On(RunHud.Stats, s => s.PrepareStats(m_level + 1, ProgressRatio(RingsBroken), ProgressRatio(best)));
    }

    /// <summary>
    /// Campaign losses go to the shared end-of-level screen. In a mode, the dungeon is asked first,
    /// then time attack, then the endless launcher.
    /// </summary>
    void ShowLoss(IReadOnlyDictionary<string, string> result)
    {
        if (!IsModeRun)
        {
            Guarded.Call<ILevelAnalytics>(l => l.LevelComplete(completed: false, _gameTimer, result));
            Guarded.Call<IGlobalStatesController>(static g => g.ShowBehaviourElements(BehaviourElements.EndOfLevel));
            return;
        }
        Guarded.Call<IBannerManager>(static b => b.RequestHideBanner());
        if (_dungeon != null) _dungeon.OnRunFailed(DungeonStats());
        else if (TimeAttack is { } timed) timed.ShowRunResult();
        else Guarded.Call<IInfiniteLauncher>(static i => i.ShowRunResult());
    }

    void HandleTimeUp(ITimeAttackRunSession run, bool diedOnTimeUp)
    {
        // Keeps a repeated time-up from asking again while an answer is pending.
        if (_runFinished || _timeAttackAwaitingDecision) return;
        if (_active) StopPlay();
        // Must be set before OnTimeUp, because the mode may answer within that call and the answer
        // is ignored while this is false.
        _timeAttackAwaitingDecision = true;
        run.OnTimeUp(diedOnTimeUp, extended =>
        {
            if (!_timeAttackAwaitingDecision || _infinite != run) return;       // a second answer, or one for an earlier run
            _timeAttackAwaitingDecision = false;
            if (_runFinished) return;
            // With more time, a lost ball has to be revived, while a ball that was still in play
            // just continues.
            if (!extended) ContinueGiveUp();
            else if (diedOnTimeUp) ContinueWithRevive();
            else ResumePlay();
        });
    }

    /// <summary>
    /// _roundEnded separates a halted run from one that has not begun, as both have _active false.
    /// ResumePlay reverses all three steps.
    /// </summary>
    void StopPlay()
    {
        _active = false;
        _roundEnded = true;
        m_player.Activate(false);
    }

    void ResumePlay()
    {
        _roundEnded = false;
        _active = true;
        m_player.Activate(true);
    }

    void TellStopped()
    {
        Guarded.On(RunHud.Controls, static c => c.GameStartedActivete(false));
        Tell(Game.Shared<Shared>().Stopped);
        ClearRingHp();
    }

    void TopUpKeys()
    {
        // Applies while the campaign runs count is 0. A player with 2 keys gets 3 more, and
        // setting the counter to 5 makes a second call add nothing.
        if (_globalVariables.GetCampaignRunsCount() != 0 || _keysCollected >= FirstKeys) return;
        _globalVariables.For("run").AddCurrency(Currency.Keys, FirstKeys - _keysCollected, save: true);
        _keysCollected = FirstKeys;
    }

    DungeonStageStats DungeonStats() => new(
        _exitRequestedFromMenu, _gameTimer, RingsBroken, m_rings.Length, _revives, _expEarned, _coinEarned,
        RunHud.Controls?.GetDamageUpgradeLevel() ?? 0, RunHud.Controls?.GetIncomeUpgradeLevel() ?? 0);

    /// <summary>Runs the steps of an ending in place of those that are still under way.</summary>
    void EndWith(IEnumerator steps)
    {
        _ending?.Stop();
        _ending = Run(steps);
    }

    /// <summary>Offers a revive, unless the player leaves meanwhile.</summary>
    IEnumerator OfferReviveSoon()
    {
        // Real time keeps running while the game's time scale is 0. The exit flag is read after
        // the wait because it may be set meanwhile.
        yield return Wait.RealSeconds(OfferAfter);
        if (_exitRequestedFromMenu) ContinueGiveUp();
        else if (!_runFinished) Guarded.Call<IGlobalStatesController>(static g => g.ShowBehaviourWindows(BehaviourWindows.Revive));
    }

    /// <summary>
    /// Revives the ball for free, as runs against the clock do. If the player leaves meanwhile, this ends the run, because nothing else
    /// would.
    /// </summary>
    IEnumerator ReviveSoon()
    {
        yield return Wait.RealSeconds(OfferAfter);
        if (_exitRequestedFromMenu) ContinueGiveUp();
        else ContinueWithRevive();
    }

    IEnumerator MakeRoom()
    {
        for (var time = 0f; time < ReviveFor; time += Time.Delta)
        {
            GrowRing(ReviveGrowSpeed * Time.Delta);
            yield return null;
        }
        // From here the time attack clock runs again, as TickInfinite holds it while this is true.
        _reviveProcess = false;
    }

    IEnumerator Deconstruct()
    {
        yield return Wait.Seconds(1);
        float delay = 0, pace = 7.5f;
        // Starts at the current ring, or at 0 if the index is negative. Delays add up while the
        // gaps shrink: 0.5 / 7.5 gives 0.067 seconds, then 0.5 / 8 brings it to 0.129, then 0.188.
        for (var i = Math.Max(0, _currentRingID); i < m_rings.Length; i++)
        {
            delay += 0.5f / pace;
            m_rings[i].HideSoftly(delay);
            pace += 0.5f;
            yield return null;
        }
    }
}
