using System.Globalization;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Runs one ring level from its construction to its end. A loader sets the rings and, for a mode, the session that controls the run, then
/// calls <see cref="ResetForLevel"/>. One object runs all levels.
/// </summary>
public sealed partial class LevelManager : Component, IRingLevelOwner
{
    /// <summary>Seconds of play after which a run counts as an attempt, even if the player leaves it.</summary>
    const float Attempt = 20;

    public delegate void LevelActionEvent();

    sealed class Shared
    {
        public LevelManager? Instance;
        public LevelActionEvent? Started, Constructed, Stopped;
    }

    /// <summary>The rings of the level, the innermost first.</summary>
    public Ring[] m_rings = [];

    public required PlayerController m_player;

    /// <summary>The label for the hit points of the current ring.</summary>
    public Label? m_textRingHP;

    /// <summary>The menu event that starts a run.</summary>
    public string m_eventName = "StartLevel";

    /// <summary>Particles that play when a run starts.</summary>
    public ParticleSystem? m_particleSystem;

    /// <summary>The upgrade whose value is the cash at the start.</summary>
    public UpgradeDescription m_upgradeInfoDescription = RunUpgrades.StartCash;

    /// <summary>Hit points that replace those of the rings, one whole number per line.</summary>
    public string m_textRingHp = "";

    public AbstractIngameRingBreakSever? breakSever;

    /// <summary>The index of the current level, from 0.</summary>
    public int m_level;

    IPrefs _playerPrefs = null!;
    IGlobalVariables _globalVariables = null!;
    bool _active, _roundEnded, _runFinished, _reviveProcess, _exitRequestedFromMenu, _timeAttackAwaitingDecision;
    bool _levelStartEventSent, _wasGenerated, _playerInitialized, _dungeonPerksPending, _resetForLevelDone;
    bool _stunShockwave, _stunLightingChain, _isEscaping;
    int _currentRingID, _ringsPassedOffset, _keysCollected, _coinEarned, _expEarned, _revives;
    float _gameTimer, _rawCoinIncome, _stagnationTimer;
    double _shownHp = -1;
    IInfiniteRunSession? _infinite;
    IDungeonStageSession? _dungeon;

    /// <summary>Raised when a run starts and its rings are about to appear.</summary>
    public static event LevelActionEvent OnLevelStartAction
    {
        add => Game.Shared<Shared>().Started += value;
        remove => Game.Shared<Shared>().Started -= value;
    }

    /// <summary>Raised when all rings are there and play begins.</summary>
    public static event LevelActionEvent OnLevelConstructionAction
    {
        add => Game.Shared<Shared>().Constructed += value;
        remove => Game.Shared<Shared>().Constructed -= value;
    }

    /// <summary>Raised when play has ended for good.</summary>
    public static event LevelActionEvent OnLevelStopAction
    {
        add => Game.Shared<Shared>().Stopped += value;
        remove => Game.Shared<Shared>().Stopped -= value;
    }

    public static LevelManager? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Whether the run is being played.</summary>
    public bool IsActive => _active;

    /// <summary>Whether the result of the run is final.</summary>
    public bool IsRunFinished => _runFinished;

    /// <summary>The name of the chapter, of the dungeon's stage or of the mode.</summary>
    public string Title => _dungeon?.HudTitle ?? _infinite?.HudTitle ?? Loc.Format("stage_progress_n", m_level + 1);

    public Ring[] Rings => m_rings;

    /// <summary>The index of the innermost ring with hit points left; the number of rings once all are gone.</summary>
    public int CurrentRingID => _currentRingID;

    public bool HasCurrentRing => _currentRingID >= 0 && _currentRingID < m_rings.Length;

    public Ring? CurrentRing => HasCurrentRing ? m_rings[_currentRingID] : null;

    public int LevelNumber => m_level;

    /// <summary>Seconds of play in this run.</summary>
    public float GameTime => _gameTimer;

    /// <summary>Whether the player left the run before it could tell how hard the level is.</summary>
    public bool WasLeftEarly => _exitRequestedFromMenu && _gameTimer < Attempt;

    public IInfiniteRunSession? InfiniteSession => _infinite;

    public ITimeAttackRunSession? TimeAttack => _infinite as ITimeAttackRunSession;

    public IDungeonStageSession? DungeonSession => _dungeon;

    public InfiniteExitTexts? ExitTexts => _infinite?.GetExitTexts() ?? _dungeon?.GetExitTexts();

    public IDungeonMapStage? DungeonMap => _dungeon as IDungeonMapStage;

    public bool IsInfinite => _infinite != null;

    public bool IsTimeAttack => TimeAttack != null;

    public bool IsDungeon => _dungeon != null;

    public bool IsDungeonContinuation => _dungeon is { IsContinuation: true };

    public bool IsModeRun => IsInfinite || IsDungeon;

    /// <summary>The number of rings broken or escaped, including those that an endless run has already removed.</summary>
    public int RingsPassed => _ringsPassedOffset + RingsBroken;

    /// <summary>The coins for one hit in an endless run.</summary>
    public float InfiniteHitCoins => _infinite is { AppliesRewardedCoinX2: true } ? GameManager.SIncomeCoin : 1;

    int RingsBroken => Math.Clamp(_currentRingID, 0, m_rings.Length);

    string LevelTitle => (m_level + 1).ToString(CultureInfo.InvariantCulture);

    public void SetRings(Ring[] rings) => m_rings = rings;

    /// <summary>Sets whether the level was generated rather than authored.</summary>
    public void SetWasGenerated(bool generated) => _wasGenerated = generated;

    /// <summary>Makes the next run an endless one; null for another kind of run.</summary>
    public void SetInfiniteSession(IInfiniteRunSession? session) => _infinite = session;

    /// <summary>Makes the next run a dungeon stage; null for another kind of run.</summary>
    public void SetDungeonSession(IDungeonStageSession? session) => _dungeon = session;

    /// <summary>The given number of rings as a share of the level's rings.</summary>
    public float ProgressRatio(int ringsBroken) => m_rings.Length == 0 ? 0 : (float)ringsBroken / m_rings.Length;

    protected override void Wake()
    {
        if (Instance != null)
        {
            Game.Destroy(Object);
            return;
        }
        Game.Shared<Shared>().Instance = this;
        _playerPrefs = Resolver.Need<IPrefs>();
        _globalVariables = Resolver.Need<IGlobalVariables>();
    }

    protected override void Enable()
    {
        if (Resolver.Find<IGlobalStatesController>() is { } states) states.OnBehaviourMenuElementsCalledAction += GameStarted;
    }

    protected override void Disable()
    {
        if (Resolver.Find<IGlobalStatesController>() is { } states) states.OnBehaviourMenuElementsCalledAction -= GameStarted;
    }

    protected override void Quitting() => InfinitePlaytestLog.EndRun("quit");

    protected override void Start()
    {
        if (!_resetForLevelDone) ResetForLevel();
    }

    /// <summary>Calls the listeners. An exception is logged, and the run goes on.</summary>
    static void Tell(LevelActionEvent? listeners)
    {
        if (listeners is null) return;
        foreach (var listener in listeners.GetInvocationList()) Guarded.On((LevelActionEvent)listener, static listener => listener());
    }
}
