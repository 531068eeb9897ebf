using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Connects the upgrade buttons of the HUD with the run: prepares them and the ball's stats when a run starts, and shows the stats that the
/// workshop and cards have raised.
/// </summary>
public sealed class ControlButtonController : Component, IRunControls
{
    readonly float _plainSpeed = (Resolver.Find<BallTuning>() ?? new BallTuning()).topSpeed;

    public required BarLevelBoostsButton m_buttonUpgradePower, m_buttonUpgradeIncome;

    /// <summary>Sparks at a button after a purchase.</summary>
    public ParticleSystem? m_upgradeParticle;

    public Color m_powerParticleTint = new(1, 0.17f, 0.23f), m_incomeParticleTint = new(1, 0.76f, 0.1f);

    /// <summary>The menu events that start a run.</summary>
    public string[] m_eventNames = [BehaviourEvents.StartLevel];

    public GameSkinViewController? m_gameSkinViewController;

    /// <summary>Counters for critical chance, critical factor and speed. Each is shown only when it is above its initial value.</summary>
    public required Counter[] m_abilityPower;

    /// <summary>
    /// Counters for cash at the start, cash per ring and coins per ring. Each is shown only when it is above its initial value.
    /// </summary>
    public required Counter[] m_abilityIncome;

    public RewardedOfferAddLevels? m_rewardedOfferAddLevels;

    IPrefs _playerPrefs = null!;
    ParticleTint? _particles;

    public static ControlButtonController? Instance => RunHud.Controls as ControlButtonController;

    public BarLevelBoostsButton DamageButton => m_buttonUpgradePower;

    public BarLevelBoostsButton IncomeButton => m_buttonUpgradeIncome;

    public int GetDamageUpgradeLevel() => m_buttonUpgradePower.CurrentTotalLevel;

    public int GetIncomeUpgradeLevel() => m_buttonUpgradeIncome.CurrentTotalLevel;

    /// <summary>Prepares the HUD for a run, if the menu event starts one.</summary>
    public void GameStarted(string eventName)
    {
        if (Array.IndexOf(m_eventNames, eventName) < 0) return;
        ClearRunBoosts();
        AddPowerValues(0, 0, 1);
        AddIncomeValues(0, 0, 0);
        m_rewardedOfferAddLevels?.Prepare();
        m_gameSkinViewController?.Initialize();
    }

    public void GameStartedActivete(bool active)
    {
        if (active)
        {
            m_buttonUpgradePower.FillButton(animateCounter: false);
            m_buttonUpgradeIncome.FillButton(animateCounter: false);
        }
        m_buttonUpgradePower.ActivateButton(active);
        m_buttonUpgradeIncome.ActivateButton(active);
    }

    public void AddPowerValues(float cardDamageBonus, float cardCritChanceBonus, float cardCritFactorBonus)
    {
        GameManager.s_critChance = _playerPrefs.GetFloat(WorkshopKeys.CritChance, 0) + cardCritChanceBonus;
        GameManager.s_critFactor = _playerPrefs.GetInt(WorkshopKeys.CritFactor, WorkshopKeys.PlainCritFactor) * cardCritFactorBonus;
        GameManager.s_speed = _playerPrefs.GetInt(WorkshopKeys.Speed, 0) is > 0 and var tenths ? tenths / 10f : _plainSpeed;
        m_buttonUpgradePower.FillButton(animateCounter: false);
        ShowPower();
    }

    void ShowPower()
    {
        Show(m_abilityPower[0], GameManager.s_critChance > 0, Numbers.Percent(GameManager.SCritChance));
        Show(m_abilityPower[1], GameManager.s_critFactor > WorkshopKeys.PlainCritFactor, Numbers.Text(GameManager.SCritFactor) + "×");
        Show(m_abilityPower[2], GameManager.s_speed > _plainSpeed, Numbers.Text(GameManager.SSpeed));
    }

    public void AddIncomeValues(float cardCashIncomeBonus, float cardCashByRingBonus, float cardCoinsByRingBonus)
    {
        GameManager.s_startCash = _playerPrefs.GetInt(WorkshopKeys.StartCash, WorkshopKeys.PlainStartCash);
        GameManager.s_cashWave = _playerPrefs.GetInt(WorkshopKeys.CashPerRing, 0) + cardCashByRingBonus;
        GameManager.s_coinWave = _playerPrefs.GetInt(WorkshopKeys.CoinsPerRing, 0) + cardCoinsByRingBonus;
        m_buttonUpgradeIncome.FillButton(animateCounter: false);
        ShowIncome();
    }

    void ShowIncome()
    {
        Show(m_abilityIncome[0], GameManager.s_startCash > WorkshopKeys.PlainStartCash, FormatCount.GetFormat(GameManager.s_startCash));
        Show(m_abilityIncome[1], GameManager.s_cashWave > 0, FormatCount.GetFormat(GameManager.s_cashWave));
        Show(m_abilityIncome[2], GameManager.s_coinWave > 0, FormatCount.GetFormat(GameManager.SCoinWave));
    }

    /// <summary>Forgets the upgrades bought in the previous run. The very first run keeps them.</summary>
    public void ClearRunBoosts()
    {
        if (Resolver.Need<IGlobalVariables>().GetCurrentGameStoryPoint() <= 0) return;
        m_buttonUpgradePower.ClearData();
        m_buttonUpgradeIncome.ClearData();
    }

    /// <summary>Adds free levels of damage and widens the current ring.</summary>
    /// <inheritdoc cref="BarLevelBoostsButton.BoostUpgrade" path="/param"/>
    public void AddDamageBoost(int? levels = null) => Boost(m_buttonUpgradePower, levels);

    /// <summary>Adds free levels of income and widens the current ring.</summary>
    /// <inheritdoc cref="BarLevelBoostsButton.BoostUpgrade" path="/param"/>
    public void AddIncomeBoost(int? levels = null) => Boost(m_buttonUpgradeIncome, levels);

    public void TryToShowDamageOffer() => m_rewardedOfferAddLevels?.ShowDamageOffer();

    public void TryToShowIncomeOffer() => m_rewardedOfferAddLevels?.ShowIncomeOffer();

    public void SetRewardedOfferAddLevelsPausedForDuel(bool paused) => m_rewardedOfferAddLevels?.SetPausedForDuel(paused);

    /// <summary>Holds the counters of the buttons because a window is about to cover them.</summary>
    public void BeginUpgradeCounterDefer()
    {
        m_buttonUpgradePower.BeginDeferCounter();
        m_buttonUpgradeIncome.BeginDeferCounter();
    }

    public void EndUpgradeCounterDeferAnimated()
    {
        m_buttonUpgradePower.EndDeferCounterAnimated();
        m_buttonUpgradeIncome.EndDeferCounterAnimated();
    }

    /// <summary>Plays sparks at an upgrade button, in its colour.</summary>
    public void PlayParticle(SceneObject button)
    {
        if (m_upgradeParticle is not { } effect) return;
        effect.Object.WorldPosition = button.WorldPosition;
        _particles ??= new ParticleTint(effect.Object);
        _particles.Apply(TintOf(button));
        effect.Play();
    }

    public void AddCard(OfferCard card) => m_gameSkinViewController?.AddCard(card);

    public void UpdateCard() => m_gameSkinViewController?.UpdateCard();

    public void ResetSkinViewsForDuel() => m_gameSkinViewController?.ResetForDuel();

    protected override void Wake()
    {
        if (RunHud.Controls != null)
        {
            Game.Destroy(Object);
            return;
        }
        RunHud.Controls = this;
        _playerPrefs = Resolver.Need<IPrefs>();
        this.Follow(ShowPower).Language();
        this.Follow(ShowIncome).Language();
    }

    protected override void Enable()
    {
        if (Resolver.Find<IGlobalStatesController>() is { } states) states.OnBehaviourMenuElementsCalledAction += GameStarted;
    }

    protected override void Disable()
    {
        if (Resolver.Find<IGlobalStatesController>() is { } states) states.OnBehaviourMenuElementsCalledAction -= GameStarted;
    }

    void Boost(BarLevelBoostsButton button, int? levels)
    {
        button.BoostUpgrade(levels);
        if (LevelManager.Instance is { } run) Run(run.PlayGrowAnimation());
    }

    Color? TintOf(SceneObject o) =>
        IsWithin(o, m_buttonUpgradePower) ? m_powerParticleTint
        : IsWithin(o, m_buttonUpgradeIncome) ? m_incomeParticleTint
        : null;

    static bool IsWithin(SceneObject o, BarLevelBoostsButton button) => o == button.Object || o.IsBelow(button.Object);

    static void Show(Counter chip, bool visible, string text)
    {
        chip.Object.ActiveSelf = visible;
        chip.Text = text;
    }
}
