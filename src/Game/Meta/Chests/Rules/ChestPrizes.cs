namespace Spindrift.Meta;

/// <summary>Rolls and grants the prizes of chests.</summary>
public static class ChestPrizes
{
    /// <summary>Opens a chest and grants all of its prizes at once. Without a card collection it is empty.</summary>
    public static List<PrizeInformation> Grant(ChestType type)
    {
        var prizes = Roll(type);
        Credit(prizes.Total(PrizeType.COINS), prizes.Total(PrizeType.GEM));
        return prizes;
    }

    public static int Total(this IEnumerable<PrizeInformation> prizes, PrizeType type) =>
        prizes.Sum(prize => prize.prizeType == type ? prize.count : 0);

    /// <summary>Adds a prize to the entry of the same kind, or as a new entry.</summary>
    public static void Merge(this List<PrizeInformation> all, PrizeInformation prize)
    {
        var index = all.FindIndex(known => known.cardName == prize.cardName);
        if (index >= 0) all[index] = prize with { count = all[index].count + prize.count };
        else all.Add(prize);
    }

    /// <summary>Rolls the prizes of a chest. Card copies are granted and saved at once, but coins and gems are not credited.</summary>
    internal static List<PrizeInformation> Roll(ChestType type)
    {
        if (CardsManager.Instance is not { } cards) return [];
        var prizes = cards.CalculatePrizes(type);
        cards.SaveTutorialSteps();
        cards.SaveCard();
        Saving.Soon();
        return prizes;
    }

    /// <summary>Plays the flight of coins or gems to their counter. It does not credit them.</summary>
    internal static void Fly(this PrizeInformation money, SceneObject from) =>
        Goods.Fly(from, (money.prizeType == PrizeType.GEM ? Currency.Gems : Currency.Coins, money.count));

    internal static void Credit(int coins, int gems)
    {
        var variables = Resolver.Need<IGlobalVariables>().For("chest");
        if (gems > 0) variables.AddCurrency(Currency.Gems, gems, save: true);
        if (coins > 0) variables.AddCurrency(Currency.Coins, coins, save: true);
    }
}
