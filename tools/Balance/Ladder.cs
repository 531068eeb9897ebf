using Spindrift.App;
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Leaderboards;
using Spindrift.Outside;

namespace Spindrift.Tools;

/// <summary>Where a week of the league ends for so many runs a day. The league and its document are the game's own.</summary>
public static class Ladder
{
    /// <summary>The result of an average campaign run.</summary>
    const int Rings = 20, Stages = 25, Coins = 310;
    const int Weeks = 12;

    /// <summary>The hours at which the player comes.</summary>
    static readonly int[] s_visits = [19, 8, 13];

    public static int Print()
    {
        Console.WriteLine($"The place of 31 at the end of a week, over {Weeks} weeks\n");
        Console.WriteLine($"{"runs a day",10} {"points",8} {"among bots",12} {"signed in",12}");
        foreach (var runs in (int[])[0, 1, 3, 6, 12, 30])
        {
            var (bots, house) = (Play(runs, Weeks, signedIn: false), Play(runs, Weeks, signedIn: true));
            Console.WriteLine($"{runs,10} {bots[^1].Points,8} {Places(bots),12} {Places(house),12}");
        }
        return 0;
    }

    /// <summary>
    /// Plays weeks of the league and returns their results, without the first week, which has no earlier runs for its head start.
    /// </summary>
    /// <param name="signedIn">Whether players of the game service are in the table, too.</param>
    public static List<(int Place, int Points)> Play(int runsADay, int weeks, bool signedIn)
    {
        var files = new MemoryStorage();
        if (signedIn) files.Write("house_games.json", """{"name":"Ladder"}""");
        using var machine = new PlainMachine();
        using var game = new Game(new Devices { Storage = files, Machine = machine }, seed: 1);
        var app = new SpindriftApp { Scene = "league-bots" };
        if (signedIn) app.Connect<IGameServicesClient>(new HouseGames());
        app.BeginAndLoad();
        var league = Resolver.Need<LeaderboardManager>();
        Settle();

        List<(int, int)> ends = [];
        LeaderboardTelemetry.OnLeaderboardCycleFinished += week => ends.Add((week.finalRank, (int)week.finalRp));
        for (var day = DateTimeProvider.Now.Date.AddDays(1); ends.Count <= weeks; day = day.AddDays(1))
        {
            DateTimeProvider.Now = day.AddHours(1);
            league.GetPlayerRank();
            foreach (var hour in s_visits.Take(runsADay).Order())
            {
                DateTimeProvider.Now = day.AddHours(hour);
                for (var run = Array.IndexOf(s_visits, hour); run < runsADay; run += s_visits.Length)
                    league.OnRunCompleted(Rings, Stages, Coins, "", league.ActiveCycleId);
                league.OnLeaderboardOpened("ladder");
                Settle();
            }
        }
        return ends[1..];

        // Plays long enough for the game service to answer all requests of a look at the board.
        void Settle()
        {
            for (var frame = 0; signedIn && frame < 30; frame++) game.Step(1 / 60f);
        }
    }

    static string Places(List<(int Place, int Points)> weeks) =>
        (weeks.Min(static week => week.Place), weeks.Max(static week => week.Place)) is var (best, worst) && best == worst
            ? $"{best}"
            : $"{best} to {worst}";
}
