using Spindrift.Gameplay;

namespace Spindrift.Tools;

/// <summary>What the simulation found, for reading.</summary>
static class Tables
{
    static readonly (int From, int To)[] s_stretches = [(1, 1), (2, 5), (6, 20), (21, 50), (51, 100), (101, 300)];

    /// <summary>Cards with their kind. Each is tried beside the companions of the other two kinds.</summary>
    static readonly (string Kind, string Companion, string[] Cards)[] s_kinds =
    [
        ("boost", "Power", ["Power", "Income", "Learning", "Shockwave", "Chain Lightning", "Ray"]),
        ("ball", "Saw", ["Saw", "Bomb", "Bounce", "Shuriken"]),
        ("trail", "Burn", ["Burn", "Slow", "Frost"]),
    ];

    public static void Careers(Dictionary<Player, List<RunRecord>> all, int levels)
    {
        var stretches = s_stretches.Where(s => s.From <= levels).ToArray();
        Console.WriteLine("Attempts per level");
        Row("", [.. stretches.Select(static s => s.From == s.To ? $"{s.From}" : $"{s.From}-{s.To}"), "most"]);
        foreach (var (player, runs) in all)
        {
            Row(player.Name, [
                .. stretches.Select(s => Attempts(runs.Where(run => run.Level >= s.From && run.Level <= s.To).ToArray())),
                $"{runs.CountBy(static run => (run.Career, run.Level)).Max(static count => count.Value)}",
            ]);
        }
        Console.WriteLine("\nRuns");
        Row("", "won %", "seconds", "10 %", "90 %", "passed %", "cash", "coins", "damage", "income", "ring hp", "hit");
        foreach (var (player, runs) in all)
        {
            var seconds = runs.Select(static run => run.Seconds).Order().ToArray();
            Row(player.Name,
                $"{100.0 * runs.Count(static run => run.IsWon) / runs.Count:0}", $"{seconds[seconds.Length / 2]:0}",
                $"{seconds[seconds.Length / 10]:0}", $"{seconds[seconds.Length * 9 / 10]:0}",
                $"{100 * runs.Average(static run => (double)run.Passed / run.Rings):0}",
                Short(runs.Average(static run => run.Cash)), Short(runs.Average(static run => run.Coins)),
                $"{runs.Average(static run => run.Damage):0.0}", $"{runs.Average(static run => run.Income):0.0}",
                Short(runs.Max(static run => run.MostHp)), Short(runs.Max(static run => run.MostDamage)));
        }
    }

    /// <summary>The careers above adapt to their player. Here all play the same levels.</summary>
    public static void Purchases(IEnumerable<Player> players, Simulation simulation)
    {
        Console.WriteLine("\nIn the same levels, with the same cards");
        Row("", "passed", "won %");
        foreach (var player in players)
        {
            var (passed, won) = simulation.Try(player, [.. s_kinds.Select(static kind => kind.Companion)]);
            Row(player.Name, $"{passed:0.0}", $"{100 * won:0}");
        }
    }

    public static void Cards(List<RunRecord> runs, Simulation simulation)
    {
        Console.WriteLine("\nCards");
        Row("", "kind", "offered", "taken", "adds");
        foreach (var (kind, own, cards) in s_kinds)
        {
            var others = s_kinds.Select(static k => k.Companion).Where(companion => companion != own).ToArray();
            var without = simulation.Try(Player.Sensible, others).Passed;
            foreach (var card in cards)
            {
                var with = simulation.Try(new Player(card, Card: card), [card, .. others]).Passed;
                Row(card, kind, PerRun(runs.Sum(run => run.Offered.Count(name => name == card))),
                    PerRun(runs.Sum(run => run.Taken.Count(name => name == card))), $"{with - without:+0.0;-0.0}");
            }
            Row($"without {own}", "", "", "", $"{without:0.0}");
        }

        string PerRun(int count) => $"{(double)count / runs.Count:0.0}";
    }

    static string Attempts(RunRecord[] runs) =>
        runs.Count(static run => run.IsWon) is > 0 and var won ? $"{(double)runs.Length / won:0.0}" : "-";

    static string Short(double number) => FormatCount.GetFormat(number);

    static void Row(string name, params string[] cells) =>
        Console.WriteLine($"  {name,-16}{string.Concat(cells.Select(static cell => $"{cell,10}"))}");
}
