using System.Globalization;
using Spindrift.Reports;

namespace Spindrift.Lobby;

public enum CoreUpgradeType
{
    BOOST_DAMAGE = 0,
    BOOST_INCOME = 1,
    START_CASH = 2,
}

/// <summary>A row that sells the next level of a permanent upgrade for gems.</summary>
public sealed class BarCoreUpgradesButton : Component
{
    public required UpgradeDescription m_upgradeDescription;

    public CoreUpgradeType m_boostType;

    /// <summary>The text directly before the value, and the texts before and after both.</summary>
    public string m_prefix = "", m_desct1 = "", m_desct2 = "";

    /// <summary>Whether the values are factors, shown as the increase in percent.</summary>
    public bool m_isPersent;

    readonly Label _description = Fonts.Body(36, Palette.Foam).Says(align: TextAlign.Left).Shrinks(24);
    readonly PushButton _button = new() { Tones = Tones.Buy, TextSize = 44 };
    readonly IGlobalVariables _variables = Resolver.Need<IGlobalVariables>();
    readonly IGlobalConfigsSettings _config = Resolver.Need<IGlobalConfigsSettings>();

    public string Description => _description.Text;

    int Level => _variables.GetUpgradeParameter(m_upgradeDescription.upgradekey);

    bool IsAtEnd => Level + 1 >= _config.GetUpgradesCount(m_upgradeDescription);

    long Cost => (long)_config.GetUpgradeCosts(m_upgradeDescription, Level)[0];

    bool CanBuy => !IsAtEnd && Cost <= _variables.GetCurrency(Currency.Gems);

    public SceneObject Build(Box box) => new WellFace()
        .In(box, _description.In(Box.Fill(left: 30, right: 280)), _button.In(Box.On(1, 0.5f, 240, 96, x: -140))).With(this);

    public void PressButton()
    {
        if (!CanBuy) return;
        _variables.For("core_upgrade").SubtractCurrency(Currency.Gems, Cost, save: true);
        _variables.SetNextUpgradeParameter(m_upgradeDescription.upgradekey, save: true);
        FillButton();
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Upgrade);
        Resolver.Find<IVibrationSystem>()?.PlayVibration(VibrationPresetType.Selection);
        BarWindowController.Instance?.PlayVFX(_button.Object);
        AnalyticSender.Instance?.UpgradeCoreParameter(m_boostType.ToString().ToLowerInvariant(), Level);
    }

    public void FillButton()
    {
        var (value, next) = (ValueAt(Level), ValueAt(IsAtEnd ? Level : Level + 1));
        if (m_boostType == CoreUpgradeType.START_CASH) GameManager.s_startCash = (int)value;
        _button.Interactable = CanBuy;
        _button.Text = IsAtEnd ? Loc.Get("max") : string.Create(CultureInfo.InvariantCulture, $"<sprite=1>{Cost}");
        _description.Text = m_boostType == CoreUpgradeType.START_CASH
            ? Loc.Format("core_start_cash", Written(value), Written(next))
            : m_desct1 + m_prefix + Written(value) + _config.ValueSuffix(m_upgradeDescription) + m_desct2;
    }

    protected override void Wake()
    {
        _button.Clicked = PressButton;
        this.Follow(FillButton).Language().Currency(Currency.Gems);
    }

    float ValueAt(int level) => _config.GetUpgradeValues(m_upgradeDescription, level)[0];

    string Written(float value) => ((long)(m_isPersent ? MathF.Round(value * 100 - 100) : value)).ToString(CultureInfo.InvariantCulture);
}
