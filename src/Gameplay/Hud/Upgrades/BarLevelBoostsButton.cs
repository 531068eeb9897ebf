using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Sells levels of one upgrade for run cash. The value depends on the levels bought in this run plus those of the workshop, the price only
/// on the former: a strong player begins strong, but pays from the bottom of the table again.
/// </summary>
public sealed partial class BarLevelBoostsButton : Component
{
    const int LevelsPerMilestone = 10;

    /// <summary>The number of free levels for an ad below a total level of <see cref="FewFrom"/>, and from there on.</summary>
    const int ManyFreeLevels = 10, FewFreeLevels = 5, FewFrom = 30;

    /// <summary>Free levels are offered when the missing cash is worth at least this many hits.</summary>
    const float OfferFromHits = 4;

    public required UpgradeButton m_button;

    /// <summary>The upgrade's tables, and the key of the levels bought in this run.</summary>
    public required UpgradeDescription m_upgradeDescription;

    /// <summary>The key of the levels bought in the workshop.</summary>
    public required UpgradeDescription m_upgradeGlobalDescription;

    public ButtonUpgradeTypeForm m_buttonUpgradeTypeForm;

    /// <summary>The text key of the button's name.</summary>
    public string m_title = "";

    public bool m_useMilestones;

    /// <summary>The factor by which each block of ten levels multiplies the value at its end.</summary>
    public float[] m_milestonesFactors = [];

    IGlobalVariables _variables = null!;
    IGlobalConfigsSettings _config = null!;
    bool _isActive, _isAccess, _isMaxLevel, _filled;
    int _upgradeLevel, _currentTotalLevel, _maxTotalLevel;
    float _currentUpgradeCost;

    public int CurrentTotalLevel => _currentTotalLevel;

    /// <summary>The level bought in the workshop.</summary>
    public int UpgradeLevel => _variables.GetUpgradeParameter(m_upgradeGlobalDescription.upgradekey);

    public int MaxTotalLevel
    {
        get
        {
            var last = _config.GetUpgradesCount(m_upgradeDescription) - 1;
            if (!m_useMilestones) return last;
            var extra = Resolver.Find<IUpgradeLevelsExtension>()?.GetExtraLevels(m_upgradeDescription) ?? 0;
            return Math.Min(last, LevelsPerMilestone * m_milestonesFactors.Length + extra - 2);
        }
    }

    public float ValueAtTotalLevel(int totalLevel) => _config.GetUpgradeValues(m_upgradeDescription, totalLevel)[0];

    public float CostAtRunLevel(int runLevel) => _config.GetUpgradeCosts(m_upgradeDescription, runLevel)[0];

    /// <summary>Updates levels, price and value, and writes the value into the ball's stats. A level below 0 hides the button.</summary>
    public void FillButton(bool animateCounter)
    {
        var permanent = UpgradeLevel;
        m_button.Object.ActiveSelf = permanent >= 0;
        if (permanent < 0) return;

        _upgradeLevel = _variables.GetUpgradeParameter(m_upgradeDescription.upgradekey);
        _currentTotalLevel = _upgradeLevel + permanent;
        _maxTotalLevel = MaxTotalLevel;
        _isMaxLevel = _currentTotalLevel >= _maxTotalLevel;
        _currentUpgradeCost = CostAtRunLevel(_upgradeLevel);
        _filled = true;
        RefreshLocalizedTexts();
        ShowMilestones();
        CheckAccess();

        var value = UpgradedStat.Write(m_buttonUpgradeTypeForm, ValueAtTotalLevel(_currentTotalLevel));
        ApplyCounter(value, UpgradedStat.Text(m_buttonUpgradeTypeForm, value), animateCounter);
        if (UpgradedStat.MakesDamage(m_buttonUpgradeTypeForm)) RunHud.DamageCounter?.UpdateCounterDPS();
    }

    /// <summary>Lets the button sell, which it does only during play.</summary>
    public void ActivateButton(bool activate)
    {
        _isActive = activate;
        CheckAccess();
    }

    /// <summary>Buys a level. A player who is far from being able to pay may be offered free levels for an ad instead.</summary>
    public void PressButton()
    {
        CheckAccess();          // the other button may have spent the cash in this very frame
        if (_isMaxLevel) return;
        if (!_isAccess)
        {
            OfferFreeLevels();
            return;
        }
        _variables.SubtractCurrency(Currency.Cash, (long)_currentUpgradeCost, save: true);
        _variables.SetNextUpgradeParameter(m_upgradeDescription.upgradekey, save: true);
        Upgraded("buy", _currentUpgradeCost);
    }

    /// <summary>Adds the free levels of an ad.</summary>
    /// <param name="levels">The number that was offered; by default what an offer would bring now.</param>
    public void BoostUpgrade(int? levels = null)
    {
        if (_isMaxLevel) return;
        var level = _upgradeLevel + (levels ?? FreeLevels);
        _variables.SetUpgradeParameter(m_upgradeDescription.upgradekey, Math.Min(level, _maxTotalLevel - UpgradeLevel));
        Upgraded("boost", cost: 0);
    }

    /// <summary>The number of levels that an ad brings now.</summary>
    public int FreeLevels => _currentTotalLevel < FewFrom ? ManyFreeLevels : FewFreeLevels;

    /// <summary>Forgets the levels bought in a run.</summary>
    public void ClearData() => _variables.SetUpgradeParameter(m_upgradeDescription.upgradekey, 0);

    protected override void Wake()
    {
        _variables = Resolver.Need<IGlobalVariables>();
        _config = Resolver.Need<IGlobalConfigsSettings>();
        m_button.Clicked += PressButton;
        m_button.CanPay = false;
        this.Follow(Translate).Language();
        this.Follow(CheckAccess).Currency(Currency.Cash);
    }

    void CheckAccess()
    {
        _isAccess = _isActive && !_isMaxLevel && _currentUpgradeCost <= _variables.GetCurrency(Currency.Cash);
        m_button.CanPay = _isAccess;
    }

    void Upgraded(string how, float cost)
    {
        var milestones = Milestones;
        FillButton(animateCounter: true);
        InfinitePlaytestLog.Event("upgrade")?.Add("stat", m_buttonUpgradeTypeForm.ToString()).Add("how", how).Add("cost", cost)
            .Add("new_lvl", _currentTotalLevel).AddScore().AddPlayerState().Write();
        if (Milestones > milestones && !IsSmooth) TellMilestone(FactorAt(milestones));
        PlayPress();
        ControlButtonController.Instance?.PlayParticle(m_button.Object);
        Guarded.Call<IAudioSystem>(static a => a.PlaySFX(RunSounds.UpgradeBought));
        Guarded.Call<IVibrationSystem>(static v => v.PlayVibration(VibrationPresetType.Selection));
    }

    void OfferFreeLevels()
    {
        var missing = _currentUpgradeCost - _variables.GetCurrency(Currency.Cash);
        var isFar = missing / GameManager.SIncomeCash >= OfferFromHits;
        if (!isFar) return;
        if (m_buttonUpgradeTypeForm == ButtonUpgradeTypeForm.DAMAGE) ControlButtonController.Instance?.TryToShowDamageOffer();
        if (m_buttonUpgradeTypeForm == ButtonUpgradeTypeForm.INCOME_CASH) ControlButtonController.Instance?.TryToShowIncomeOffer();
    }

    int Milestones => m_useMilestones ? (_currentTotalLevel + 1) / LevelsPerMilestone : 0;

    /// <summary>Whether the active mode spreads the jumps at milestones over all levels.</summary>
    bool IsSmooth => Resolver.Find<IUpgradeLevelsExtension>()?.SmoothsMilestones(m_upgradeDescription) ?? false;

    float FactorAt(int milestone) => m_milestonesFactors[Math.Min(milestone, m_milestonesFactors.Length - 1)];

    void ShowMilestones()
    {
        if (!m_useMilestones) return;
        var smooth = IsSmooth;
        m_button.Steps = smooth ? 0 : (_currentTotalLevel + 1) % LevelsPerMilestone;
        m_button.Factor = smooth ? "" : Times(FactorAt(Milestones));
    }

    void Translate()
    {
        RefreshLocalizedTexts();
        if (!_filled) return;
        ShowMilestones();
        // A counter that is running writes its number anew anyway.
        if (_countUp is not { IsRunning: true }) m_button.Value = UpgradedStat.Text(m_buttonUpgradeTypeForm, _displayedValue);
    }

    void RefreshLocalizedTexts()
    {
        m_button.Title = Loc.Get(m_title);
        if (!_filled) return;
        m_button.Level = Loc.Format("level_n", _currentTotalLevel + 1);
        m_button.PriceIcon = _isMaxLevel ? "" : Icons.Cash;
        // Cash is whole, so the price is what is really needed, even where a mode has made it cheaper.
        m_button.Price = _isMaxLevel ? Loc.Get("max") : FormatCount.GetFormat(MathF.Ceiling(_currentUpgradeCost));
    }

    static string Times(float factor) => "x" + Numbers.Text(factor);
}
