using System.Collections.Concurrent;
using Spindrift.Engine;

namespace Spindrift.Tools;

/// <summary>Careers and single runs, some of them side by side. The same seed plays the same again.</summary>
public sealed class Simulation(int levels, int careers, int seed)
{
    /// <summary>The number of careers played at the same time. It leaves some cores free.</summary>
    const int AtOnce = 3;

    /// <summary>Levels between two stored games, and lost attempts at which a player gives a level up.</summary>
    const int StoresEvery = 1, MostAttempts = 40;

    static readonly ParallelOptions s_atOnce = new() { MaxDegreeOfParallelism = AtOnce };

    /// <summary>Games of the sensible player as they were before some of the levels.</summary>
    readonly ConcurrentBag<(int Seed, int Level, MemoryStorage Files)> _stored = [];

    /// <summary>All runs of whole careers, by player.</summary>
    public Dictionary<Player, List<RunRecord>> PlayCareers(params Player[] players)
    {
        var runs = players.ToDictionary(static player => player, static _ => new List<RunRecord>());
        var tasks = Enumerable.Range(0, careers).SelectMany(n => players.Select(player => (player, seed: seed + n)));
        Parallel.ForEach(Partitioner.Create(tasks, EnumerablePartitionerOptions.NoBuffering), s_atOnce, task =>
        {
            var played = PlayCareer(task.player, task.seed);
            lock (runs) runs[task.player].AddRange(played);
        });
        return runs;
    }

    /// <summary>The days of each career.</summary>
    public List<Day>[] PlayDays(int days)
    {
        var calendars = new List<Day>[careers];
        Parallel.For(0, careers, s_atOnce, n => calendars[n] = Calendar.Play(days, seed + n));
        return calendars;
    }

    /// <summary>The first two launches of each career.</summary>
    public List<Launch> PlayLaunches()
    {
        var launches = new Launch[careers][];
        Parallel.For(0, careers, s_atOnce, n => launches[n] = Launch.PlayTwoDays(seed + n));
        return [.. launches.SelectMany(static days => days)];
    }

    /// <summary>Plays one run in each of the stored games.</summary>
    /// <param name="cards">The only cards that the player owns.</param>
    public IReadOnlyCollection<RunRecord> Try(Player player, params string[] cards)
    {
        var runs = new ConcurrentBag<RunRecord>();
        Parallel.ForEach(_stored, s_atOnce, game =>
        {
            using var career = new Career(player, game.Seed + game.Level, game.Files.Copy(), cards);
            if (career.Play() is { } run) runs.Add(run);
        });
        return runs;
    }

    List<RunRecord> PlayCareer(Player player, int careerSeed)
    {
        var runs = new List<RunRecord>();
        var files = new MemoryStorage();
        using var career = new Career(player, careerSeed, files);
        for (int level = 1, attempts = 0; level <= levels && attempts < MostAttempts; attempts++)
        {
            if (attempts == 0 && level % StoresEvery == 0 && player == Player.Sensible)
            {
                Saving.Now();       // or the copy would depend on how far a worker has come
                _stored.Add((careerSeed, level, files.Copy()));
            }
            if (career.Play() is not { } run) break;
            runs.Add(run);
            if (!run.IsWon) continue;
            level++;
            attempts = -1;
        }
        return runs;
    }
}
