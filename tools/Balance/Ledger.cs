using Spindrift.Gameplay;

namespace Spindrift.Tools;

public enum Source
{
    Runs, Chests, Workshop, Quests, Calendar, Pickup, Boxes, Gift, Vip, Pass, Race, League, Experience,
    Duel, Infinite, TimeAttack, Dungeon, Places,
}

/// <summary>What a player has got, by where it came from, and what gems were spent on.</summary>
public sealed class Ledger
{
    public const string Tickets = "tickets", Cards = "cards";

    public static readonly string[] Goods = [Currency.Coins, Currency.Keys, Currency.Gems], ForGems = [Tickets, Cards];

    readonly Dictionary<(Source, string), long> _sums = [];
    readonly Dictionary<string, long> _spent = [];

    public long this[Source source, string currency] => _sums.GetValueOrDefault((source, currency));

    public long GemsSpent(string goods) => _spent.GetValueOrDefault(goods);

    /// <summary>Pays in gems. Returns false and does nothing when the player has too few.</summary>
    public bool Pay(long gems, string goods)
    {
        var variables = Resolver.Need<IGlobalVariables>();
        if (variables.GetCurrency(Currency.Gems) < gems) return false;
        variables.For(goods).SubtractCurrency(Currency.Gems, gems, save: true);
        _spent[goods] = GemsSpent(goods) + gems;
        return true;
    }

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
