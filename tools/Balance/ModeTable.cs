using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Tools;

/// <summary>How a sensible player with workshop and chests fares in the modes, at several points of the campaign.</summary>
public static class ModeTable
{
    const int AtOnce = 2, DaysEach = 3;

    /// <summary>The campaign runs, won or lost, before each column of the table.</summary>
    static readonly int[] s_runs = [14, 22, 30, 60];

    static readonly ModeTrial[] s_trials =
    [
        .. DailyTrials.All,
        .. DungeonMapTrials.All,
        .. DungeonTrials.All,
    ];

    /// <summary>Prints the table. Returns 1 when a mode is out of balance.</summary>
    /// <param name="words">Only rows whose names contain one of these words are printed; without any, all are.</param>
    public static int Print(int careers, params string[] words)
    {
        var trials = Array.FindAll(s_trials, trial => words.Length == 0 || words.Any(trial.Name.Contains));
        var tallies = trials.ToDictionary(static trial => trial, static _ => Array.ConvertAll(s_runs, static _ => new Tally()));
        Parallel.For(1, careers + 1, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, seed =>
        {
            foreach (var (column, files) in Campaign(seed).Index())
            foreach (var trial in trials)
            {
                for (var day = 0; day < DaysEach; day++) Try(trial, files.Copy(), seed * DaysEach + day, tallies[trial][column]);
            }
        });

        Console.WriteLine($"The modes: median (least-most) of {careers * DaysEach} runs\n");
        Console.WriteLine(Line("after campaign runs", s_runs.Select(static runs => $"{runs}")));
        List<string> faults = [];
        foreach (var (trial, columns) in tallies)
        {
            Console.WriteLine(trial.Name);
            foreach (var row in columns.SelectMany(static tally => tally.Rows).Distinct())
                Console.WriteLine(Line("  " + row, columns.Select(tally => tally.Cell(row))));
            foreach (var (tally, runs) in columns.Zip(s_runs))
                if (trial.Judge?.Invoke(tally, runs) is { } fault) faults.Add($"{trial.Name}, after {runs} runs: {fault}");
        }
        faults.ForEach(Console.Error.WriteLine);
        return faults.Count > 0 ? 1 : 0;
    }

    static string Line(string head, IEnumerable<string> cells) => $"{head,-26}{string.Concat(cells.Select(static cell => $"{cell,17}"))}";

    /// <summary>The stored game of one career at each column of the table.</summary>
    static List<MemoryStorage> Campaign(int seed)
    {
        var (files, copies) = (new MemoryStorage(), new List<MemoryStorage>());
        using var career = new Career(Player.WithLobby, seed, files);
        for (var runs = 1; runs <= s_runs[^1]; runs++)
        {
            if (career.Play() is null) throw new InvalidOperationException("A run of the campaign came to no end");
            if (!s_runs.Contains(runs)) continue;
            Saving.Now();
            copies.Add(files.Copy());
        }
        return copies;
    }

    /// <summary>Tries a mode on a day of its own, so with other rings and other bots.</summary>
    static void Try(ModeTrial trial, MemoryStorage files, int day, Tally tally)
    {
        using var career = new Career(Player.WithLobby, seed: day, files, ads: new WatchedAds(trial.Ads.Count, trial.Ads.Placement));
        DateTimeProvider.UtcNow = DateTimeProvider.UtcNow.AddDays(7 + day);     // a week on, every mode is open
        career.Wait(static () => Resolver.Need<IInGameEntry>().CanEnterInGame);
        trial.Play(career, tally);
    }
}
