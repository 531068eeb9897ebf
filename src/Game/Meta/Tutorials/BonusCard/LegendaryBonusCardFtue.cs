/*
 * Requests a bonus card through UpgradeOfferManager while the component is enabled and both the
 * player's level and the stored loss count reach their thresholds. Wake publishes the component in
 * the shared slot and decides whether it runs at all. NotifyBonusCardShown ends the requests: it
 * sets the done flag, disables the component and hangs the overlay on the card.
 */
using Spindrift.PlayerData;

namespace Spindrift.Meta;

/// <summary>Offers and explains a bonus card to new players who keep losing the first level. Needs skip tickets.</summary>
public sealed class LegendaryBonusCardFtue : Component
{
    public const string LossesKey = "ftue_lvl1_losses", DoneKey = "ftue_bonus_card_done";

    sealed class Shared
    {
        public LegendaryBonusCardFtue? Instance;
    }

    static readonly OneTimeFlag s_done = new(DoneKey);

    public int m_requiredLevel1Losses = 3, m_requiredPlayerLevel = 3;

    public Func<LegendaryCardFtueOverlay>? m_overlayBlueprint = static () => new LegendaryCardFtueOverlay();

    readonly IPrefs playerPrefs = Resolver.Need<IPrefs>();

    public static LegendaryBonusCardFtue? Instance => Game.Shared<Shared>().Instance.Live();

    public bool IsDone => s_done.IsSet;

    /// <param name="blockers">Returns the areas of the screen that the tooltip must not cover.</param>
    public LegendaryCardFtueOverlay? NotifyBonusCardShown(SceneObject? card, Button claimButton, Func<IReadOnlyList<Rect>> blockers)
    {
        // The flag is set before the card is checked, so a null card or a missing blueprint still
        // uses up the single showing.
        if (!Enabled || !s_done.TrySet()) return null;
        Enabled = false;
        if (card is null || m_overlayBlueprint?.Invoke() is not { } overlay) return null;
        card.Add(overlay.Object);
        overlay.Show(card, claimButton, blockers);
        return overlay;
    }

    protected override void Wake()
    {
        Game.Shared<Shared>().Instance = this;
        Enabled = Resolver.Find<ISkipitBalanceGate>() is { Enabled: true } && !IsDone;
    }

    protected override void Update()
    {
        // Without a controller the level is null, and null >= 3 is false, so nothing is requested.
        if (ExperianceController.Instance?.CurrentPlayerLevel >= m_requiredPlayerLevel
            && playerPrefs.GetInt(LossesKey, 0) >= m_requiredLevel1Losses)
            UpgradeOfferManager.Instance?.ForceBonusCardNextTime();
    }
}
