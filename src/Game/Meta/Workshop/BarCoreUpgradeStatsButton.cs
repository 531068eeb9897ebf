/*
 * Connects an upgrade button to WorkshopProgress, which decides on level, price, limit and
 * purchase. Wake attaches the click handler and the decorations, and lets FillButton follow the
 * language and the progress. A press only buys and gives feedback; the new look comes from the
 * changed values.
 */
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Sells the levels of one workshop upgrade. It must be on the object of the button.</summary>
public sealed class BarCoreUpgradeStatsButton(WorkshopProgress progress) : Component
{
    public required UpgradeDescription m_upgrade;
    public required UpgradeButton m_button;

    public FeelParameters m_feel = FeelParameters.Of(SoundNumber.Upgrade, VibrationPresetType.Selection);

    /// <summary>Called after each level that was bought with this button.</summary>
    public Action? Bought;

    readonly Icon m_upgradeFlag = new(Icons.Up);
    readonly PulseAnimation m_upgradeFlagAnimation = new();
    readonly UpgradeAffordPulse m_affordPulse = new();

    public int CurrentLevel => progress.Level(m_upgrade);

    public bool CanUpgrade => progress.CanBuy(m_upgrade);

    /// <summary>Whether only coins are missing for the next level.</summary>
    public bool NotEnoughCurrency => !progress.IsLimited(m_upgrade) && !CanUpgrade;

    /// <summary>
    /// At the level limit the price gives way to a notice and the button is disabled. When only
    /// coins are missing, it stays interactable and keeps its price.
    /// </summary>
    public void FillButton()
    {
        var isLimited = progress.IsLimited(m_upgrade);
        m_button.Level = Loc.Format("level_n", CurrentLevel);
        m_button.Value = PrizeLook.Number(progress.Value(m_upgrade));
        m_button.PriceIcon = isLimited ? "" : Icons.Coin;
        m_button.Price = isLimited ? $"<size=70%>{Loc.Get("rank_limit")}</size>" : PrizeLook.Number(progress.Cost(m_upgrade));
        m_button.Interactable = !isLimited;
        CheckCurrencyEnought();
    }

    public void CheckCurrencyEnought()
    {
        // One result drives the flag, the button's payable look and both pulses, so they cannot
        // disagree.
        var canPay = m_upgradeFlag.Enabled = m_button.CanPay = CanUpgrade;
        m_upgradeFlagAnimation.Pulse(canPay);
        m_affordPulse.SetActive(canPay);
    }

    public void PressButton()
    {
        // A failed purchase ends here, without sound, effect or Bought, as can happen when coins
        // are missing.
        if (!progress.Buy(m_upgrade)) return;
        m_feel.Play();
        BarWindowController.Instance?.PlayVFX(Object);
        Events.Tell(Bought);
    }

    protected override void Wake()
    {
        m_button.Clicked += PressButton;
        Object.Add(m_affordPulse);
        Object.Add(new CoreUpgradeNotEnoughBlob { NotEnoughCurrency = () => NotEnoughCurrency });
        Object.Add(m_upgradeFlag.At(408, -24, 92, 92).With(m_upgradeFlagAnimation));
        // Affordability is part of the followed value because coins can change while level and
        // limit stay the same.
        this.Follow(FillButton).Language().Value(() => (CurrentLevel, progress.LevelLimit, CanUpgrade));
    }

    protected override void Disable() => m_upgradeFlagAnimation.Pulse(false);
}
