namespace Spindrift.Meta;

/// <summary>What all chests share, wherever they stand.</summary>
public static class ChestPrizes
{
    /// <summary>Opens a chest whose prizes are the player's at once. Without a card collection it is empty.</summary>
    public static List<PrizeInformation> Grant(ChestType type)
    {
        var prizes = Roll(type);
        Credit(prizes.Total(PrizeType.COINS), prizes.Total(PrizeType.GEM));
        return prizes;
    }

    public static int Total(this IEnumerable<PrizeInformation> prizes, PrizeType type) =>
        prizes.Sum(prize => prize.prizeType == type ? prize.count : 0);

    /// <summary>Adds a prize to the entry of its kind, or as a new one.</summary>
    public static void Merge(this List<PrizeInformation> all, PrizeInformation prize)
    {
        var index = all.FindIndex(known => known.cardName == prize.cardName);
        if (index >= 0) all[index] = prize with { count = all[index].count + prize.count };
        else all.Add(prize);
    }

    /// <summary>The copies are kept at once; coins and gems are only listed.</summary>
    internal static List<PrizeInformation> Roll(ChestType type)
    {
        if (CardsManager.Instance is not { } cards) return [];
        var prizes = cards.CalculatePrizes(type);
        cards.SaveTutorialSteps();
        cards.SaveCard();
        Saving.Soon();
        return prizes;
    }

    /// <summary>Coins or gems go from there to their counter. It is only the show.</summary>
    internal static void Fly(this PrizeInformation money, SceneObject from) =>
        Goods.Fly(from, (money.prizeType == PrizeType.GEM ? Currency.Gems : Currency.Coins, money.count));

    internal static void Credit(int coins, int gems)
    {
        var variables = Resolver.Need<IGlobalVariables>();
        if (gems > 0) variables.AddCurrency(Currency.Gems, gems, save: true);
        if (coins > 0) variables.AddCurrency(Currency.Coins, coins, save: true);
    }
}
