/*
 * Runs one game at a time on in-memory devices against a test server, so that a test can move a
 * player from device to device. Launch ends the running game, hands its wall clock to the next and
 * loads the lobby; Visit adds an action and then SendAll, which lets time pass until the log is
 * empty. The static accessors ask Resolver at each use and so mean the game that runs now; what
 * they return belongs to that game and should not be kept over a Launch.
 */
using System.Text.Json.Nodes;
using Spindrift.App;
using Spindrift.Outside;

namespace Spindrift.Tests;

/// <summary>One player's devices against a real server, one game at a time, each in the lobby.</summary>
public abstract class SyncTest : IDisposable
{
    protected const string Route = ModificationsSyncConstants.SHORT_URL, Account = "ann";

    private protected readonly TestStudio Studio = new();

    protected readonly MemoryStorage Phone = new(), Tablet = new();

    /// <summary>The clock on the wall goes on from one game to the next.</summary>
    DateTimeOffset _now = new QuietClock().Begin;
    TestGame? _game;

    private protected TestGame Game => _game!;

    protected static IAuthorizationServerApi Session => BaseServerApiManager.Find<IAuthorizationServerApi>()!;

    protected static AbstractGEUserDataManager Player => Resolver.Need<AbstractGEManager>().getUserDataManager();

    protected static ModificationsSyncController Controller => (ModificationsSyncController)Resolver.Need<IModificationsSyncController>();

    protected static BaseResourcesController Purse => Resolver.Need<BaseResourcesController>();

    protected static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    protected static SimpleLevelManager Levels => Resolver.Need<SimpleLevelManager>();

    protected static long Coins => Data(Currency.Coins).Value;

    protected static ResourceUserData Data(string resource) => Purse.GetResourceByName(resource)!.ResourceUserData!;

    protected static void Earn(long coins) => Purse.IncreaseResourceValue(Currency.Coins, coins);

    protected static void Change(string resource, string field, long? value = null, long? delta = null) =>
        Player.applayUDModification(UDModification.createUDModification(typeof(ResourceModel), resource, field, value, delta));

    /// <summary>Ends the game that runs, and starts another.</summary>
    private protected void Launch(IStorage device, string? account = Account, Action<TestGame>? before = null)
    {
        Quit();
        _game = Studio.Start(device, account);
        ((QuietClock)Game.Game.Devices.WallClock).Begin = _now;
        foreach (var failure in new[] { "Failed to get modifications", "response url", "Aborting request" }) Game.Allow(failure);
        // The hook runs before the lobby loads, so it can still change what the load meets.
        before?.Invoke(Game);
        Studio.Load(Game, new SpindriftApp { Scene = "LobbyContext" });
    }

    protected void Quit()
    {
        // The clock is read before the using disposes the game at the end of the method. With no
        // game running, _now stays as it was.
        using var game = _game;
        (_now, _game) = (game?.Game.Devices.WallClock.GetUtcNow() ?? _now, null);
    }

    /// <summary>Launches, does that, and plays until the server has confirmed it.</summary>
    protected void Visit(IStorage device, Action? play = null, string? account = Account)
    {
        Launch(device, account);
        play?.Invoke();
        SendAll();
    }

    /// <summary>
    /// Each pass saves first, because a change that the disk does not have does not leave. With an
    /// empty log this returns at once and no time passes; if ten passes do not empty it, the test
    /// fails.
    /// </summary>
    protected void SendAll()
    {
        for (var passes = 0; Controller.Unsent.Count > 0; passes++)
        {
            Assert.True(passes < 10, "The log does not get to the server");
            Player.SaveAllUserDatas();
            Skip(ModificationsSyncConstants.TIMED_SYNC_INTERVAL);
        }
    }

    /// <summary>So many seconds in one frame, and then what they have set off.</summary>
    protected void Skip(float seconds)
    {
        Game.Step(2, seconds: 0);
        Game.Step(seconds: seconds);
        Studio.Play(Game, 0.2f);
    }

    /// <summary>What the server's history of the running game's player adds up to.</summary>
    protected long CoinsOnServer()
    {
        long sum = 0;
        // Here the changes are added up, with no floor at zero: 100, -80 and -70 give -50, even
        // where a device shows 0. Without any modifications the sum is 0.
        Studio.With(Session.UserId, player => sum = (player.Progress["modifications"]?.AsArray() ?? [])
            .Where(static record => (string?)record!["model_name"] == Currency.Coins && (string?)record["field_name"] == "count")
            .Sum(static record => long.Parse((string)record!["field_delta"]!, StringTools.culture)));
        return sum;
    }

    /// <summary>
    /// Counts from the start of the studio, over all launches, so a test notes the count first and
    /// skips that many.
    /// </summary>
    protected List<JsonArray> Batches() =>
        [.. Studio.Calls(Route).Where(static call => call.Verb == "PUT").Select(static call => JsonNode.Parse(call.Text)!.AsArray())];

    protected void AlwaysAnswer(string verb, Func<StudioCall, string> answer) => Studio.Server.Routes.AddText(verb, Route, answer);

    public void Dispose()
    {
        // The game ends before the server it talks to, and the using disposes the studio even if
        // Quit throws.
        using (Studio) Quit();
        GC.SuppressFinalize(this);
    }
}
