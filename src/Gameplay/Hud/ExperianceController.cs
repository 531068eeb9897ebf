using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// The experience bar of a run. Hits fill it; each time it is full the player rises by a level and is offered cards, if there are any. It
/// is hidden for players without campaign progress and pauses in duels and dungeons.
/// </summary>
public sealed class ExperianceController : Component, IRunExperience
{
    /// <summary>Experience per second with which the bar begins to fill, and the highest speed.</summary>
    const float FillSpeed = 5, MostSpeed = 1e6f;

    /// <summary>The factor by which filling gets faster with each sixtieth of a second.</summary>
    const float FillGrowth = 1.02f;

    /// <summary>The number of colours that pass per second while a card is being chosen.</summary>
    const float GlowPace = 5;

    const float GlowStrength = 0.35f;

    public required BarFace m_progressBar;

    /// <summary>A light that is on while a card is being chosen.</summary>
    public GlowFace? m_glow;

    public required Label m_levelText;

    /// <summary>Experience for each level. The first value counts once, the others three times.</summary>
    public int[] m_expList = [10];

    /// <summary>The menu events that start a run, and those that end it.</summary>
    public string[] m_eventNames = [BehaviourEvents.StartLevel], m_eventStopNames = [BehaviourEvents.EndLevel, BehaviourEvents.GoToMenu];

    /// <summary>Colours that run along the bar while a card is being chosen.</summary>
    public Color[] m_colorPalette = [Palette.Saffron, Palette.Coral, Palette.Rose, Palette.Violet];

    public ParticleSystem? m_particles;

    public required CanvasGroup m_selfCG;

    /// <summary>The content below the bar. It moves up while the bar is hidden.</summary>
    public SceneObject? m_header;

    public float m_headerRise = 80;

    int _currentLevel;
    float _currentEXP, _targetEXP, _speed;
    Filling _filling;
    bool _active, _pausedForDuel, _pausedForDungeon;
    Vector2? _headerPlace;

    enum Filling
    {
        Resting,
        Moving,

        /// <summary>A level was reached, and the bar waits until a card is chosen.</summary>
        Choosing,
    }

    public static ExperianceController? Instance => RunHud.Experience as ExperianceController;

    /// <summary>The player's level in this run, from 0.</summary>
    public int CurrentPlayerLevel => _currentLevel;

    public bool IsPaused => _pausedForDuel || _pausedForDungeon;

    /// <summary>The experience needed to complete the current level.</summary>
    public int Needed =>
        _currentLevel >= m_expList.Length ? 3 * _currentLevel + 84 : _currentLevel == 0 ? m_expList[0] : 3 * m_expList[_currentLevel];

    public bool AcceptsExperiance() => _active && !IsPaused;

    public void AddExperiance(float addEXP)
    {
        if (!AcceptsExperiance()) return;
        _targetEXP += addEXP;
        if (_filling == Filling.Resting) BeginFilling();
    }

    public void SetPausedForDuel(bool paused) => _pausedForDuel = paused;

    public void SetPausedForDungeon(bool paused) => _pausedForDungeon = paused;

    /// <summary>Continues to fill the bar after a card was chosen.</summary>
    public void Continue()
    {
        if (_pausedForDungeon) return;
        StopGlow();
        BeginFilling();
    }

    /// <summary>Stops waiting for a card because the run is over.</summary>
    public void CancelLevelUp()
    {
        StopGlow();
        StopSystem();
    }

    public void StopSystem() => _filling = Filling.Resting;

    /// <summary>Resets the bar for a new run, or hides it.</summary>
    public void ResetView()
    {
        _active = Resolver.Need<IGlobalVariables>().GetCampaignRunsCount() >= 1 && !IsPaused;
        m_selfCG.Alpha = _active ? 1 : 0;
        PlaceHeader();
        CancelLevelUp();
        _currentLevel = 0;
        _currentEXP = _targetEXP = m_progressBar.Value = 0;
        RefreshLevelText();
    }

    protected override void Wake()
    {
        RunHud.Experience = this;
        this.Follow(RefreshLevelText).Language();
    }

    protected override void Enable()
    {
        if (Resolver.Find<IGlobalStatesController>() is { } states) states.OnBehaviourMenuElementsCalledAction += CheckBarVisibility;
    }

    protected override void Disable()
    {
        if (Resolver.Find<IGlobalStatesController>() is { } states) states.OnBehaviourMenuElementsCalledAction -= CheckBarVisibility;
    }

    protected override void Update()
    {
        if (_filling == Filling.Moving) Fill();
        else if (_filling == Filling.Choosing) Glow();
    }

    void CheckBarVisibility(string eventName)
    {
        if (Array.IndexOf(m_eventNames, eventName) >= 0) ResetView();
        if (Array.IndexOf(m_eventStopNames, eventName) >= 0) CancelLevelUp();
    }

    void BeginFilling()
    {
        _filling = Filling.Moving;
        _speed = FillSpeed;
    }

    void Fill()
    {
        // No cards are offered while the ball is lost: the bar continues when it comes back.
        if (LevelManager.Instance is { IsActive: false }) return;
        var need = Needed;
        _currentEXP = MathF.Min(_currentEXP + Time.Delta * _speed, _targetEXP);
        _speed = MathF.Min(MostSpeed, _speed * MathF.Pow(FillGrowth, Time.Delta * 60));
        m_progressBar.Value = _currentEXP / need;
        if (_currentEXP >= need) LevelUp(need);
        else if (_currentEXP >= _targetEXP) _filling = Filling.Resting;
    }

    void LevelUp(int need)
    {
        _currentLevel++;
        _currentEXP = 0;
        _targetEXP -= need;
        RefreshLevelText();
        m_levelText.Object.Parent?.PopIn();
        RunEvents.Send(GameplayEvents.PlayerLevelUp);

        var offersCards = !IsPaused && LevelManager.Instance != null;
        if (offersCards && Resolver.Find<IUpgradeOfferManager>()?.HasAnyOffers() != true) return;
        BeginGlow();
        if (offersCards) Guarded.Call<IGlobalStatesController>(static g => g.ShowBehaviourWindows(BehaviourWindows.CardOffers));
    }

    void BeginGlow()
    {
        _filling = Filling.Choosing;
        m_progressBar.Stream = m_colorPalette;
        m_progressBar.Streamed = 0;
        if (m_glow != null) m_glow.Enabled = true;
        m_particles?.Play();
    }

    void Glow()
    {
        // Kept small, because it counts for as long as the player thinks.
        m_progressBar.Streamed = (m_progressBar.Streamed + Time.UnscaledDelta * GlowPace) % m_colorPalette.Length;
        if (m_glow != null) m_glow.Color = m_progressBar.StreamAt(0.5f) with { A = GlowStrength };
    }

    void StopGlow()
    {
        m_progressBar.Stream = null;
        m_progressBar.Value = _currentEXP / Needed;
        if (m_glow != null) m_glow.Enabled = false;
        m_particles?.Stop();
    }

    void PlaceHeader()
    {
        if (m_header?.Box is not { } box) return;
        var place = _headerPlace ??= box.Place;
        box.Place = _active ? place : place + new Vector2(0, m_headerRise);
    }

    void RefreshLevelText() => m_levelText.Text = Loc.Format("lvl_n", _currentLevel + 1);
}
