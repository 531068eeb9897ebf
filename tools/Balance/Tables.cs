using System.Globalization;
using Spindrift.Dormant;
using Spindrift.Gameplay;

namespace Spindrift.Tools;

/// <summary>Prints the results of the simulation.</summary>
static class Tables
{
    static readonly (int From, int To)[] s_stretches = [(1, 1), (2, 5), (6, 20), (21, 50), (51, 100), (101, 300)];

    /// <summary>Cards with their kind. Each is tried beside the companions of the other two kinds.</summary>
    static readonly (string Kind, string Companion, string[] Cards)[] s_kinds =
    [
        ("boost", "Power", CardsOf(UpgradeOfferCardSlot.NONE)),
        ("ball", "Saw", CardsOf(UpgradeOfferCardSlot.BALL)),
        ("trail", "Burn", CardsOf(UpgradeOfferCardSlot.TRAIL)),
    ];

    public static void Careers(Dictionary<Player, List<RunRecord>> all, int levels)
    {
        var stretches = s_stretches.Where(s => s.From <= levels).ToArray();
        Console.WriteLine("Attempts per level. Only the last player spends coins and copies in the lobby");
        Row("", [.. stretches.Select(static s => s.From == s.To ? $"{s.From}" : $"{s.From}-{s.To}"), "most"]);
        foreach (var (player, runs) in all)
        {
            Row(player.Name, [
                .. stretches.Select(s => Attempts(runs.Where(run => run.Level >= s.From && run.Level <= s.To).ToArray())),
                $"{runs.CountBy(static run => (run.Career, run.Level)).Max(static count => count.Value)}",
            ]);
        }
        Console.WriteLine("\nRuns");
        Row("", "won %", "seconds", "10 %", "90 %", "passed %", "cash", "coins", "keys", "damage", "income", "ring hp", "hit");
        foreach (var (player, runs) in all)
        {
            var seconds = runs.Select(static run => run.Seconds).Order().ToArray();
            Row(player.Name,
                $"{Won(runs):0}", $"{seconds[seconds.Length / 2]:0}",
                $"{seconds[seconds.Length / 10]:0}", $"{seconds[seconds.Length * 9 / 10]:0}",
                $"{100 * runs.Average(static run => (double)run.Passed / run.Rings):0}",
                Short(runs.Average(static run => run.Cash)), Short(runs.Average(static run => run.Coins)),
                $"{runs.Average(static run => run.Keys):0.0}",
                $"{runs.Average(static run => run.Damage):0.0}", $"{runs.Average(static run => run.Income):0.0}",
                Short(runs.Max(static run => run.MostHp)), Short(runs.Max(static run => run.MostDamage)));
        }
    }

    public static void Breaks(List<Launch> launches)
    {
        int[] ends = [Launch.QuietMinutes, 15, 20, 30, 45, Launch.Minutes];
        var spans = ends.Select((end, i) => (From: i == 0 ? 0 : ends[i - 1], To: end)).ToArray();
        Console.WriteLine("\nBreaks by minute of play, in a launch of an hour");
        Row("", [.. spans.Select(static span => $"{span.From}-{span.To}"), "earliest", "most"]);
        foreach (var day in launches.GroupBy(static launch => launch.Day))
        {
            var minutes = day.SelectMany(static launch => launch.Breaks).ToArray();
            Row($"day {day.Key + 1}", [
                .. spans.Select(span => $"{(double)minutes.Count(minute => minute >= span.From && minute < span.To) / day.Count():0.0}"),
                minutes.Length > 0 ? $"{minutes.Min():0.0}" : "-", $"{day.Max(static launch => launch.Breaks.Count)}",
            ]);
        }
    }

    /// <summary>Prints each day of the first week, then every fifth and the last, as the mean of all careers.</summary>
    public static void Days(List<Day>[] calendars)
    {
        Console.WriteLine(
            "Three visits of ten minutes a day, and the modes; coins and keys of a run, the rest at the end of the day");
        Row("", "runs", "won %", "level", "coins", "of chests", "keys", "workshop", "prizes", "rank", "cards", "card lvl", "gems");
        foreach (var day in calendars.SelectMany(static calendar => calendar).GroupBy(static day => day.Number))
        {
            if (day.Key > Day.Week && day.Key % 5 != 0 && day.Key != calendars[0].Count) continue;
            var runs = day.SelectMany(static one => one.Runs).ToArray();
            Row($"day {day.Key}",
                Of(static one => one.Runs.Count), $"{Won(runs):0}", Of(static one => one.Runs[^1].Level),
                $"{runs.Average(static run => run.Coins):0}",
                $"{day.Sum(static one => one.Income[Source.Chests, Currency.Coins]) / runs.Length}",
                $"{runs.Average(static run => run.Keys):0.0}",
                Of(static one => one.WorkshopLevels), Of(static one => one.Prizes), Of(static one => one.Rank + 1),
                Of(static one => one.Cards), Of(static one => one.CardLevels), Of(static one => one.Gems));

            string Of(Func<Day, double> figure) => $"{day.Average(figure):0}";
        }
    }

    public static void Sources(List<Day>[] calendars)
    {
        Console.WriteLine($"\nWhat came in {calendars[0].Count} days, by its source");
        Row("", "coins", "%", "keys", "%", "gems", "%");
        var all = Enum.GetValues<Source>();
        foreach (var source in all) Line($"{source}", source);
        Line("all", all);
        foreach (var goods in Ledger.ForGems)
            Row($"spent on {goods}", "", "", "", "", $"{calendars.Average(days => days.Sum(day => day.Income.GemsSpent(goods))):0}");

        void Line(string name, params Source[] sources) => Row(name, [
            .. Ledger.Goods.SelectMany(currency => (string[])
                [$"{Sum(sources, currency):0}", $"{100 * Sum(sources, currency) / Math.Max(1, Sum(all, currency)):0}"]),
        ]);

        double Sum(Source[] sources, string currency) =>
            calendars.Average(days => days.Sum(day => sources.Sum(source => day.Income[source, currency])));
    }

    /// <summary>Compares ways to buy upgrades on the same levels, since the levels of careers adapt to their player.</summary>
    public static void Purchases(IEnumerable<Player> players, Simulation simulation)
    {
        Console.WriteLine("\nIn the same levels, with the same cards");
        Row("", "passed", "won %");
        foreach (var player in players)
        {
            var runs = simulation.Try(player, [.. s_kinds.Select(static kind => kind.Companion)]);
            Row(player.Name, $"{Passed(runs):0.0}", $"{Won(runs):0}");
        }
    }

    /// <summary>
    /// Offers and choices of somebody who owns all cards and takes any, then the rings that each adds to one card of each other kind.
    /// A run has only some seven choices, which a third card takes from the other two: 0 means as good as their upgrades, not useless.
    /// </summary>
    public static void Cards(Simulation simulation)
    {
        Console.WriteLine("\nCards in a run");
        Row("", "kind", "offered", "taken", "rings");
        var runs = simulation.Try(Player.Random, [.. s_kinds.SelectMany(static kind => kind.Cards)]);
        foreach (var (kind, own, cards) in s_kinds)
        {
            string[] others = [.. s_kinds.Select(static k => k.Companion).Where(companion => companion != own)];
            var without = Passed(simulation.Try(Player.Sensible, others));
            foreach (var card in cards)
            {
                var with = Passed(simulation.Try(new Player(card, Card: card), [card, .. others]));
                Row(card, kind, Mean(runs, static run => run.Offered, card), Mean(runs, static run => run.Taken, card),
                    $"{with - without:+0.0;-0.0;0.0}");
            }
        }
    }

    static string[] CardsOf(UpgradeOfferCardSlot slot) =>
        [.. AbilityList.All.Where(card => card.Slot == slot).Select(static card => card.Name)];

    static string Mean(IReadOnlyCollection<RunRecord> runs, Func<RunRecord, List<string>> cards, string card) =>
        $"{runs.Average(run => cards(run).Count(name => name == card)):0.0}";

    static double Passed(IReadOnlyCollection<RunRecord> runs) => runs.Average(static run => run.Passed);

    internal static double Won(IReadOnlyCollection<RunRecord> runs) => 100.0 * runs.Count(static run => run.IsWon) / runs.Count;

    internal static string Attempts(RunRecord[] runs) =>
        runs.Count(static run => run.IsWon) is > 0 and var won ? $"{(double)runs.Length / won:0.0}" : "-";

    static string Short(double number) => FormatCount.GetFormat(number, NumberFormatInfo.InvariantInfo);

    public static void Row(string name, params string[] cells) =>
        Console.WriteLine($"  {name,-16}{string.Concat(cells.Select(static cell => $"{cell,10}"))}");
}
