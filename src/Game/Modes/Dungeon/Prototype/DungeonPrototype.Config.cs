/*
 * Holds the numbers and the perk catalogue that the rest of the prototype plays by. The shop turns
 * a catalogue entry into an offer and a bought offer into an owned perk, while rarities are plain
 * indexes into the lists of prices and weights.
 */
namespace Spindrift.Modes;

public sealed partial class DungeonPrototype
{
    /// <summary>
    /// The shop draws its slot icons in the order of these values.
    /// </summary>
    public enum Slot { Ball = 0, Trail = 1, Boost = 2 }

    public sealed record PerkDef(string title, Slot slot, string icon, string effect);

    public sealed class Owned(PerkDef perk, int rarity)
    {
        public readonly PerkDef perk = perk;
        /// <summary>
        /// Rank starts at 1 and grows by one with each upgrade bought.
        /// </summary>
        public int rank = 1, rarity = rarity;
    }

    /// <param name="upgrade">Whether this upgrades a perk already owned.</param>
    public sealed record Offer(PerkDef perk, int rarity, bool upgrade, int price)
    {
        /// <summary>
        /// Set by BuyOffer, so the card stays in the row as bought until the next roll.
        /// </summary>
        public bool bought;
    }

    /// <summary>Settings of the prototype. Lists are ordered from common to legendary. Tickets cost gems, everything else mana.</summary>
    public sealed class Config
    {
        public int tickets = 1, gems = 35, coins = 779;
        public float ringInterval = 0.45f;
        public int manaPerRing = 2, moneyPerRing = 6, manaStageBonus = 12;
        /// <summary>
        /// Both are indexed by rarity, so each weight needs a price at the same index; a rolled
        /// rarity without one would fail in RollOffers.
        /// </summary>
        public int[] priceByRarity = [12, 22, 32, 30, 44], rarityWeights = [60, 25, 10, 4, 1];
        /// <summary>
        /// An upgrade adds 18 per rank already owned to the rarity's price. Refreshes in one shop
        /// cost 5, 8, 11 and so on.
        /// </summary>
        public int upgradePerRank = 18, refreshBase = 5, refreshStep = 3, adMana = 8, adViewsPerRun = 2;
        public int ballSlots = 2, trailSlots = 1, boostSlots = 2;
        public int ticketPrice = 20, ticketPackPrice = 150, ticketPackSize = 10, baseCopies = 3, maxHardCopies = 5;

        public int SlotsOf(Slot slot) => slot switch { Slot.Ball => ballSlots, Slot.Trail => trailSlots, _ => boostSlots };
    }

    public Config config = new();
    public bool tutorialOnFirstRun = true, showDebugButtons = true;

    /// <summary>The available perks. With fewer than three, the shop has fewer offers.</summary>
    public List<PerkDef> perks =
    [
        new("Пила", Slot.Ball, Icons.SawCard, "Пилит кольцо, которого коснулась"),
        new("Бомба", Slot.Ball, Icons.BombCard, "Взрыв задевает соседние кольца"),
        new("Луч", Slot.Ball, Icons.RayCard, "Прожигает кольца насквозь"),
        new("Огонь", Slot.Trail, Icons.BurnCard, "След поджигает кольца"),
        new("Мороз", Slot.Trail, Icons.FrostCard, "След замедляет кольца"),
        new("Сила", Slot.Boost, Icons.PowerCard, "Удары сильнее"),
        new("Доход", Slot.Boost, Icons.IncomeCard, "Больше денег за удар"),
    ];
}
