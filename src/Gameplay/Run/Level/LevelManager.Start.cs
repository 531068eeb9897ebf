using System.Collections;
using System.Globalization;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The preparation of a level, and the start of a run in it.</summary>
public sealed partial class LevelManager
{
    /// <summary>Seconds from the start of a run until its first ring appears.</summary>
    internal const float RevealAfter = 1.4f;

    const float PlayAfter = 0.5f;
    const double HpOfBadEntry = 1000;

    Routine? _construction, _ending, _reviving;

    /// <summary>Prepares the level with the rings in <see cref="m_rings"/> and starts a run in it.</summary>
    public void ResetForLevel()
    {
        _resetForLevelDone = true;
        StopOwnRoutines();
        _active = false;
        m_level = Resolver.Need<IInGameEntry>().CurrentLevelNumber - 1;
        if (!IsDungeonContinuation) _keysCollected = (_dungeon as IDungeonRunEscapeKeys)?.EscapeKeysCollected ?? 0;
        ClearRun();
        ReleaseInfiniteRings();
        LevelInfoController.Instance?.Hide();
        LevelInfoController.Instance?.SetBombTimerAllowed(IsDungeon);

        var hp = CreateMassiveHP();
        if (hp.Count < m_rings.Length)
        {
            Log.Error($"The level has {m_rings.Length} rings, but hit points for {hp.Count} only", this);
            return;
        }
        PreparePlayer();
        _dungeonPerksPending = DungeonMap is { IsContinuation: false };
        if (DungeonMap is { IsContinuation: true }) Guarded.On(RunHud.Controls, static c => c.ClearRunBoosts());
        for (var i = 0; i < m_rings.Length; i++) m_rings[i].Initialize(hp[i], i, this);
        m_rings.ShowDepths(_currentRingID);

        ShowRingHp(false);
        UpdateDisplayRingHPs();
        UpdateLevelProgress();
        if (Camera.Main is { } camera) Guarded.Call<IVFXSystem>(v => v.SetGameCamera(camera));
        ShowKeyLimit(!IsInfinite && _keysCollected >= MostKeys);
        GameStarted(m_eventName);
    }

    /// <summary>
    /// Starts a run if the menu event is the one for it. The first level of a scene is started twice in quick succession: by
    /// <see cref="ResetForLevel"/>, the only start of a dungeon's next stage, and by the menus, whose event has just made the HUD restore the
    /// starting cash. The second start replaces the first.
    /// </summary>
    public void GameStarted(string eventName)
    {
        if (eventName != m_eventName) return;
        _roundEnded = _runFinished = false;
        m_particleSystem.Live()?.Play();
        GameManager.s_startCash = StartCash(m_upgradeInfoDescription);
        if (!IsDungeonContinuation || DungeonMap != null)
            _globalVariables.SetCurrency(Currency.Cash, _playerPrefs.GetInt("Cash", GameManager.SStartCash));
        Tell(Game.Shared<Shared>().Started);
        _construction?.Stop();
        _construction = Run(Construct());

        if (IsDungeon) _gameTimer = 0;
        else if (!IsInfinite) StartCampaignRun();
    }

    void StartCampaignRun()
    {
        _globalVariables.MarkRunStarted();
        _gameTimer = _playerPrefs.GetFloat("GameTime", 0);
        if (!Near.Same(_gameTimer, 0)) Guarded.Call<ILevelAnalytics>(analytics => analytics.LevelContinue(_gameTimer));
        else if (!_levelStartEventSent)
        {
            _levelStartEventSent = true;
            Guarded.Call<ILevelAnalytics>(static analytics => analytics.LevelStart());
        }
    }

    void ClearRun()
    {
        _currentRingID = _ringsPassedOffset = _revives = _coinEarned = _expEarned = 0;
        _stagnationTimer = _rawCoinIncome = 0;
        _stunShockwave = _stunLightingChain = _levelStartEventSent = false;
        _timeAttackAwaitingDecision = _reviveProcess = _exitRequestedFromMenu = _roundEnded = _runFinished = false;
    }

    /// <summary>Stops the routines of the previous level, which would otherwise affect the new one.</summary>
    void StopOwnRoutines()
    {
        _construction?.Stop();
        _ending?.Stop();
        _reviving?.Stop();
        _construction = _ending = _reviving = null;
    }

    void PreparePlayer()
    {
        if (!_playerInitialized)
        {
            m_player.Initialize(this);
            _playerInitialized = true;
            return;
        }
        m_player.ResetPlayer();
        m_player.Activate(false);
        if (!IsDungeonContinuation) m_player.ResetCardAbilities();
    }

    /// <summary>Run cash at the start: the value of the upgrade or that of the workshop, whichever is higher.</summary>
    public static int StartCash(UpgradeDescription upgrade)
    {
        var level = Math.Max(0, Resolver.Need<IGlobalVariables>().GetUpgradeParameter(upgrade.upgradekey));
        var upgraded = (int)Resolver.Need<IGlobalConfigsSettings>().GetUpgradeValues(upgrade, level)[0];
        return Math.Max(upgraded, Resolver.Need<IPrefs>().GetInt(WorkshopKeys.StartCash, 0));
    }

    List<double> CreateMassiveHP()
    {
        var all = new List<double>(m_rings.Length);
        if (m_textRingHp.Length == 0)
        {
            foreach (var ring in m_rings) all.Add(ring.BakedHP);
            return all;
        }
        foreach (var entry in m_textRingHp.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            var isNumber = int.TryParse(entry, NumberStyles.Integer, CultureInfo.InvariantCulture, out var hp);
            if (!isNumber) Log.Error("Parsing HP error: " + entry, this);
            all.Add(isNumber ? hp : HpOfBadEntry);
        }
        return all;
    }

    /// <summary>Reveals the rings from the outermost inwards, faster and faster, then starts play.</summary>
    IEnumerator Construct()
    {
        yield return Wait.Seconds(RevealAfter);
        float delay = 0, pace = 7.5f;
        for (var i = m_rings.Length - 1; i >= _currentRingID; i--)
        {
            delay += 1 / pace;
            m_rings[i].ResetVisual(delay);
            pace += 0.5f;
            yield return null;
        }
        Ember.Instance?.Kindle(delay, PlayAfter);
        yield return Wait.Seconds(delay + PlayAfter);
        if (!_roundEnded) BeginPlay();
        _construction = null;
    }

    void BeginPlay()
    {
        Guarded.On(RunHud.Controls, static c => c.GameStartedActivete(true));
        ShowRingHp(true);
        m_player.Activate(true);
        m_player.ResetPlayer();
        if (_dungeonPerksPending) Guarded.On(DungeonMap, GivePerks);
        _dungeonPerksPending = false;
        Tell(Game.Shared<Shared>().Constructed);
        m_player.SetGravityScale(1);
        _active = true;
        _playerPrefs.SetString("runId", Guid.NewGuid().ToString("N"));
        RunEvents.Send(GameplayEvents.RunStarted);
        _exitRequestedFromMenu = false;
        if (_infinite != null) BeginEndless(_infinite);
        else if (_dungeon != null) Guarded.On(_dungeon, static stage => stage.OnStageStarted());
        else Guarded.Call<ILevelScenarioEvents>(l => l.SendStartLevel(LevelTitle));
    }

    void GivePerks(IDungeonMapStage stage)
    {
        foreach (var card in stage.BuildPerks()) AddCardAbility(card);
    }
}
