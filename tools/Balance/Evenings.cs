using System.Globalization;
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Meta;

namespace Spindrift.Tools;

/// <summary>Some evenings of the campaign as people play it, from the first launch or from a stored game on.</summary>
public static class Evenings
{
    const int AtOnce = 3, Careers = 4, Count = 4, Minutes = 40, Columns = 12;

    /// <summary>What the campaign aims at: the percentage of runs won in an evening, and of chapters that take too many attempts.</summary>
    const int LeastWon = 25, MostWon = 70, ManyAttempts = 6, MostHardChapters = 20;

    /// <summary>
    /// The first evening that has to keep to the aims. Newcomers may have it easier at first. Whoever goes on with another's stored game
    /// may have it harder for longer, since its levels adapt from chapter to chapter.
    /// </summary>
    const int Settled = 2, SettledWhenStored = 3;

    static readonly Player[] s_people = [Player.Careful, Player.Average, Player.Clicker];

    /// <summary>A run, and how things stand after it.</summary>
    /// <param name="Number">The number of the run in its career, from 1.</param>
    /// <param name="Price">The price of the cheaper workshop upgrade.</param>
    sealed record Step(int Career, int Evening, int Number, RunRecord Run, int Workshop, int Price);

    /// <summary>Prints how the evenings went. Returns 1 when the campaign is too hard or too easy.</summary>
    /// <param name="folder">The folder of a stored game, of which a copy is played; null for new players.</param>
    public static int Print(string? folder = null)
    {
        var (files, begin) = (new MemoryStorage(), new QuietClock().Begin);
        if (folder != null)
        {
            foreach (var file in Directory.GetFiles(folder)) files.Write(Path.GetFileName(file), File.ReadAllBytes(file));
            // Not from now on, or the same save would be played differently on another day.
            begin = Directory.GetFiles(folder).Select(File.GetLastWriteTimeUtc).DefaultIfEmpty(DateTime.UtcNow).Max().AddDays(1);
        }
        var all = s_people.ToDictionary(static player => player, static _ => new List<Step>());
        var faults = new List<string>();
        var tasks = s_people.SelectMany(static player => Enumerable.Range(1, Careers).Select(seed => (player, seed)));
        Parallel.ForEach(tasks, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, task =>
        {
            var (steps, fault) = Play(task.player, task.seed, files.Copy(), begin);
            lock (all)
            {
                all[task.player].AddRange(steps);
                if (fault != null) faults.Add(fault);
            }
        });

        Console.WriteLine($"{Count} evenings of {Minutes} minutes, {Careers} careers of each player");
        var chapters = all.Values.SelectMany(static steps => steps).Select(static step => step.Run.Level).Distinct().Order().Take(Columns);
        Table("Attempts by chapter", all, [.. chapters], static step => step.Run.Level,
            static steps => Tables.Attempts([.. steps.Select(static step => step.Run)]));
        Table("Different cards offered, by run", all, [.. Enumerable.Range(1, Columns)], static step => step.Number,
            static steps => Mean(steps, static step => step.Run.Offered.Distinct().Count(), "0.0"));
        Console.WriteLine("\nBy evening; chapter, workshop levels and their price at its end");
        Tables.Row("", "runs", "won %", "chapter", "seconds", "coins won", "lost", "purchases", "workshop", "price");
        foreach (var (player, steps) in all) faults.AddRange(Judge(player, steps, folder == null ? Settled : SettledWhenStored));
        faults.ForEach(Console.Error.WriteLine);
        return faults.Count > 0 ? 1 : 0;
    }

    static void Table(
        string title, Dictionary<Player, List<Step>> all, int[] columns, Func<Step, int> column, Func<IEnumerable<Step>, string> cell)
    {
        Console.WriteLine($"\n{title}");
        Tables.Row("", [.. columns.Select(static number => $"{number}")]);
        foreach (var (player, steps) in all)
        {
            var cells = steps.ToLookup(column);
            Tables.Row(player.Name, [.. columns.Select(number => cell(cells[number]))]);
        }
    }

    /// <summary>Prints the player's evenings, and returns what lies outside the aims.</summary>
    static List<string> Judge(Player player, List<Step> steps, int settled)
    {
        var faults = new List<string>();
        foreach (var evening in steps.GroupBy(static step => step.Evening).OrderBy(static group => group.Key))
        {
            var last = evening.GroupBy(static step => step.Career).Select(static career => career.Last()).ToArray();
            var won = Tables.Won([.. evening.Select(static step => step.Run)]);
            Tables.Row($"{player.Name} {evening.Key}",
                $"{evening.Count() / Careers}", $"{won:0}",
                Mean(last, static step => step.Run.Level), Mean(evening, static step => step.Run.Seconds),
                Mean(evening.Where(static step => step.Run.IsWon), static step => step.Run.Coins),
                Mean(evening.Where(static step => !step.Run.IsWon), static step => step.Run.Coins),
                Mean(evening, static step => step.Run.Damage + step.Run.Income),
                Mean(last, static step => step.Workshop), Mean(last, static step => step.Price));
            if (evening.Key >= settled && won is < LeastWon or > MostWon)
                faults.Add($"{player.Name}, evening {evening.Key}: {won:0} % of the runs are won");
        }
        var attempts = steps.CountBy(static step => (step.Career, step.Run.Level)).Select(static count => count.Value).ToArray();
        var hard = 100.0 * attempts.Count(static count => count > ManyAttempts) / attempts.Length;
        var line = $"{player.Name}: {hard:0} % of the chapters take more than {ManyAttempts} attempts, and one takes {attempts.Max()}";
        Console.WriteLine($"  {line}");
        if (hard > MostHardChapters) faults.Add(line);
        return faults;
    }

    static string Mean(IEnumerable<Step> steps, Func<Step, double> of, string format = "0") =>
        steps.Any() ? steps.Average(of).ToString(format, CultureInfo.InvariantCulture) : "-";

    /// <summary>Plays all evenings, or until a run comes to no end: then that is the fault.</summary>
    static (List<Step> Steps, string? Fault) Play(Player player, int seed, MemoryStorage files, DateTimeOffset begin)
    {
        var steps = new List<Step>();
        for (var evening = 1; evening <= Count; evening++)
        {
            using var career = new Career(player, seed * (Count + 1) + evening, files, at: begin.AddDays(evening - 1));
            career.Wait(static () => Resolver.Need<IInGameEntry>().CanEnterInGame);
            var (income, played) = (career.Errands!.Income, 0f);
            Claims.OnArrival(career, income);
            while (played + career.Errands.Seconds < Minutes * 60)
            {
                if (career.Play() is not { } run)
                {
                    var chapter = LevelManager.Instance!.LevelNumber + 1;
                    return (steps, $"{player.Name}, evening {evening}: a run of chapter {chapter} has no end");
                }
                played += run.Seconds;
                Claims.AfterRun(career, income);
                var workshop = Resolver.Need<WorkshopProgress>();
                var price = Math.Min(workshop.Cost(RunUpgrades.WorkshopDamage), workshop.Cost(RunUpgrades.WorkshopIncome));
                steps.Add(new(seed, evening, steps.Count + 1, run, workshop.TotalLevel, (int)price));
            }
            Saving.Now();
        }
        return (steps, null);
    }
}
