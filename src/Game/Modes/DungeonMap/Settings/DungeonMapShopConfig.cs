namespace Spindrift.Modes;

/// <summary>Settings of the perk shop and its prices in mana, which rise with the row of the cleared stage.</summary>
public sealed class DungeonMapShopConfig(GameParametersCollection block)
{
    public int Offers { get; } = Math.Max(1, block.GetInt("offers", 3));

    public int MaxRank { get; } = Math.Max(1, block.GetInt("maxRank", 5));

    public int BoostSlots { get; } = Math.Max(0, block.GetInt("boostSlots", 2));

    /// <summary>Limits for the number of ball and trail slots, which otherwise follows the workshop.</summary>
    public int MinWeaponSlots { get; } = Math.Max(0, block.GetInt("minWeaponSlots", 1));

    public int MaxWeaponSlots { get => Math.Max(MinWeaponSlots, field); } = block.GetInt("maxWeaponSlots", 3);

    public float RowPriceStep { get; } = block.GetFloat("rowPriceStep", 0.3f);

    public float RankPriceGrowth { get; } = block.GetFloat("rankPriceGrowth", 1.3f);

    /// <summary>Price factors by rarity, from common to legendary. <see cref="RarityWeights"/> has the same order.</summary>
    public IReadOnlyList<float> RarityPriceMultipliers { get; } =
        DungeonMapConfig.ParseFloats(block["rarityPrice"], 1, 1.15f, 1.3f, 1.45f, 1.7f);

    public IReadOnlyList<float> RarityWeights { get; } = DungeonMapConfig.ParseFloats(block["rarityWeights"], 60, 25, 10, 4, 1);

    /// <summary>Probability that an offer is an upgrade, if a new perk is possible too.</summary>
    public float UpgradeChance { get; } = Math.Clamp(block.GetFloat("upgradeChance", 0.5f), 0, 1);

    public float RefreshBase { get; } = block.GetFloat("refreshBase", 5);

    public float RefreshStep { get; } = block.GetFloat("refreshStep", 3);

    public IReadOnlyList<string> Excluded { get; } = DungeonMapConfig.ParseStrings(block["excluded"], Cards(PerkPrice.NotSold));

    public DungeonMapPriceGroup Strong { get; } = new(block, "strong", 32, 16, Cards(PerkPrice.Strong));

    public DungeonMapPriceGroup Control { get; } = new(block, "control", 22, 11, Cards(PerkPrice.Control));

    public DungeonMapPriceGroup Stats { get; } = new(block, "stats", 12, 6, Cards(PerkPrice.Stats));

    /// <summary>The mana for an ad, as a share of the highest price offered.</summary>
    public float AdManaShare { get; } = block.GetFloat("adManaShare", 0.25f);

    /// <summary>How often mana is offered for an ad in each shop; 0 for never.</summary>
    public int AdManaPerShop { get; } = Math.Max(0, block.GetInt("adManaPerShop", 1));

    public int AdManaPerRun { get; } = Math.Max(0, block.GetInt("adManaPerRun", 2));

    public static int Round(float value) => (int)MathF.Round(value, MidpointRounding.AwayFromZero);

    public float RowMultiplier(int row) => 1 + RowPriceStep * Math.Max(0, row);

    public DungeonMapPriceGroup GroupOf(string cardName) =>
        Holds(Strong.Cards, cardName) ? Strong : Holds(Control.Cards, cardName) || !Holds(Stats.Cards, cardName) ? Control : Stats;

    public bool IsExcluded(string cardName) => Holds(Excluded, cardName);

    public int NewPrice(string cardName, int row) => Round(GroupOf(cardName).NewPrice * RowMultiplier(row));

    public float RarityPriceMultiplier(int rarity) => RarityPriceMultipliers[Math.Clamp(rarity, 0, RarityPriceMultipliers.Count - 1)];

    /// <param name="rank">The perk's current rank.</param>
    public int UpgradePrice(string cardName, int rank, int rarity, int row) => Round(RowMultiplier(row)
        * (RarityPriceMultiplier(rarity) * (GroupOf(cardName).UpgradePrice * MathF.Pow(RankPriceGrowth, Math.Max(0, rank - 1)))));

    public int RefreshPrice(int refreshesDone, int row) =>
        Round(RowMultiplier(row) * (RefreshBase + RefreshStep * Math.Max(0, refreshesDone)));

    /// <summary>Mana for an ad, limited to between half the lowest and half the highest price of a new perk.</summary>
    public int AdMana(int maxOfferPrice, int row)
    {
        var low = Round(Stats.NewPrice * RowMultiplier(row) * 0.5f);
        return Math.Clamp(Round(AdManaShare * maxOfferPrice), low, Math.Max(low, Round(Strong.NewPrice * RowMultiplier(row) * 0.5f)));
    }

    static string[] Cards(PerkPrice price) =>
        [.. AbilityList.All.Where(ability => ability.Price == price).Select(static ability => ability.Name)];

    static bool Holds(IReadOnlyList<string> names, string cardName) => names.Contains(cardName, StringComparer.OrdinalIgnoreCase);
}

/// <summary>Cards with the same price.</summary>
public sealed class DungeonMapPriceGroup(
    GameParametersCollection shop, string id, float newPrice, float upgradePrice, params string[] cards)
{
    public string Id { get; } = id;

    public IReadOnlyList<string> Cards { get; } = DungeonMapConfig.ParseStrings(shop[id]["cards"], cards);

    public float NewPrice { get; } = shop[id].GetFloat("new", newPrice);

    public float UpgradePrice { get; } = shop[id].GetFloat("upgrade", upgradePrice);
}
