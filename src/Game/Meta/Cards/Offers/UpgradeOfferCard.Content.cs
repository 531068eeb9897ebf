/*
 * Fills the card's plate for a new ability or an upgrade, and keeps what the upgrade will raise.
 * SetView calls ShowNew or ShowUpgrade; the latter draws the parameters once and stores them in
 * the fields. When the card is taken, GetCard calls Raise, which applies those stored values, so
 * the player gets the changes that were shown.
 */
namespace Spindrift.Meta;

/// <summary>The texts of the card, and the choice of the parameters that an upgrade raises.</summary>
public sealed partial class UpgradeOfferCard
{
    int[] _offeredUpgradeIndices = [];
    float _offeredUpgradeValue;
    /// <summary>
    /// Tells which set of parameters the indices point into, base or special; an index means
    /// nothing without it.
    /// </summary>
    bool _offeredUpgradeIsBase;

    /// <summary>The number of steps by which an upgrade of that rarity raises a parameter.</summary>
    public static float CalculateMultiply(UpgradeOfferCardRarityType rarity) => rarity switch
    {
        UpgradeOfferCardRarityType.UNCOMMON => 1.2f,
        UpgradeOfferCardRarityType.RARE => 1.4f,
        UpgradeOfferCardRarityType.EPIC => 1.6f,
        UpgradeOfferCardRarityType.LEGENDARY => 2,
        _ => 1,
    };

    void ShowNew(OfferCard offer)
    {
        m_button.Rarity = Rarity.New;
        m_button.RarityName = Loc.Get("rarity_new");
        m_button.Line = Loc.Get(offer.cardConfig.cardSlot switch
        {
            UpgradeOfferCardSlot.BALL => "card_kind_ball",
            UpgradeOfferCardSlot.TRAIL => "card_kind_trail",
            _ => "card_kind_boost",
        });
        m_button.Text = offer.cardConfig.DisplayDescription;
        m_button.Changes = [];
    }

    /// <summary>
    /// The offer supplies only the rarity; the count and the parameters come from data, the card
    /// that the level already holds.
    /// </summary>
    void ShowUpgrade(OfferCard offer, OfferCard data)
    {
        (m_button.Rarity, m_button.RarityName) = offer.rarity switch
        {
            UpgradeOfferCardRarityType.UNCOMMON => (Rarity.Uncommon, Loc.Get("rarity_uncommon")),
            UpgradeOfferCardRarityType.RARE => (Rarity.Rare, Loc.Get("rarity_rare")),
            UpgradeOfferCardRarityType.EPIC => (Rarity.Epic, Loc.Get("rarity_epic")),
            UpgradeOfferCardRarityType.LEGENDARY => (Rarity.Legendary, Loc.Get("rarity_legendary")),
            _ => (Rarity.Common, Loc.Get("rarity_common")),
        };
        m_button.Line = Loc.Format("upgrade_n", data.cardUpgradeCount);
        _offeredUpgradeValue = CalculateMultiply(offer.rarity);
        (_offeredUpgradeIsBase, _offeredUpgradeIndices) =
            CardUpgrade.Choose(data.Improvable(isBase: true), data.Improvable(isBase: false), static below => Dice.Range(0, below));
        m_button.Changes = CardFigures.Change(data, _offeredUpgradeIsBase, _offeredUpgradeIndices, _offeredUpgradeValue);
    }

    /// <summary>
    /// The count grows by parameters raised, not by cards taken: a legendary upgrade of two
    /// parameters adds 2 to each and 2 to the count.
    /// </summary>
    void Raise(OfferCard data) => data.cardUpgradeCount += CardUpgrade.Raise(
        data.Upgrades(_offeredUpgradeIsBase), _offeredUpgradeIndices, _offeredUpgradeValue);

    /// <summary>
    /// Falls back to the offer itself when no level is running or the level has not granted the
    /// card.
    /// </summary>
    static OfferCard DataOf(OfferCard offer) => Level?.GetGrantedCardData(offer.cardConfig.cardID) ?? offer;
}
