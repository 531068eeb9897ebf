using Spindrift.Leaderboards;
using Spindrift.Outside;

namespace Spindrift.Tests;

/// <summary>The whole game with its league, on a scene in which nothing happens by itself. It begins on a Monday at noon.</summary>
static class TestLeague
{
    public static LeaderboardManager League => Resolver.Need<LeaderboardManager>();

    /// <param name="services">Without them there is no online board, and the league begins at once.</param>
    public static TestShop Start(IStorage? files = null, IGameServicesClient? services = null) => new(files, prepare: (_, app) =>
    {
        if (services != null) app.Connect(services);
    });

    /// <summary>With an account of the house, once the first synchronisation is over.</summary>
    public static TestShop SignedIn(IStorage files, IGameServicesClient? services = null)
    {
        if (!files.Exists("house_games.json")) files.Write("house_games.json", """{"name":"Ada","portrait":"avSeal"}""");
        var game = Start(files, services ?? new HouseGames());
        game.Until(static () => League.GetActiveRealEntries() != null);
        game.Play(0.5f);
        return game;
    }

    public static LeaderboardConfig Config(string json = "{}") => new(new(StrictJson.ReadObject(json)), BotCast.Pool());

    /// <summary>Ten points a ring.</summary>
    public static void Run(int rings) => League.OnRunCompleted(rings, 0, 0, "run", League.ActiveCycleId);

    public static void Pass(double days) => DateTimeProvider.Now = DateTimeProvider.Now.AddDays(days);

    public static void WinTheWeek()
    {
        League.DebugAddRp(100_000);
        Pass(7);
        Assert.Equal(1, League.GetUnclaimedReward()!.finalRank);
    }

    public static void Claim() => Assert.True(League.TryClaimReward(League.GetUnclaimedReward()!.cycleId, out _));
}
