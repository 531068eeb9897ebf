using Spindrift.Gameplay;

namespace Spindrift.Tools;

public enum Source
{
    Runs, Chests, Workshop, Quests, Calendar, Pickup, Boxes, Gift, Vip, Pass, Race, League, Experience,
    Duel, Infinite, TimeAttack, Dungeon, Places,
}

/// <summary>What a player has got, by where it came from.</summary>
public sealed class Ledger
{
    public static readonly string[] Goods = [Currency.Coins, Currency.Keys, Currency.Gems];

    readonly Dictionary<(Source, string), long> _sums = [];

    public long this[Source source, string currency] => _sums.GetValueOrDefault((source, currency));

    /// <summary>Notes by how much the player's own balances have changed meanwhile.</summary>
    public void Book(Source source, Action deed)
    {
        var variables = Resolver.Need<IGlobalVariables>();
        var before = Array.ConvertAll(Goods, currency => variables.GetCurrency(currency));
        deed();
        foreach (var (currency, had) in Goods.Zip(before)) Add(source, currency, variables.GetCurrency(currency) - had);
    }

    public void Add(Source source, string currency, long amount) => _sums[(source, currency)] = this[source, currency] + amount;
}
