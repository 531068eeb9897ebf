/*
 * Checks how a game starts with and without a server: the plain game makes no request, an online
 * game is logged in once loaded, and a failing server delays the start only briefly. TestStudio
 * supplies server and clock, and the storage handed to a start decides which player it is.
 */
using Spindrift.App;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class OnlineStartTests
{
    /// <summary>
    /// Looked up at each use, so it belongs to the game that is current, and it is null when there
    /// is no such server interface.
    /// </summary>
    static IAuthorizationServerApi? Session => BaseServerApiManager.Find<IAuthorizationServerApi>();

    [Fact]
    public void The_plain_game_asks_no_network_for_anything()
    {
        using var game = TestGame.Start();
        Assert.True(new SpindriftApp().BeginAndLoad());
        // Both calls concern data of the server, so they would show up as requests if the plain
        // game made any.
        Resolver.Need<ServerSidePrefs>().SetValueToString("goldenTicket", true);
        UserProfileController.Instance!.ReloadServerInfo();
        game.Play(5);
        game.Finish();
        Assert.Null(Resolver.Find<IServerApiManager>());
        Assert.True(Resolver.Need<ServerSidePrefs>().IsInited);
        Assert.Empty(((NoNetwork)game.Game.Devices.Network).Asked);
    }

    [Fact]
    public void An_online_game_is_logged_in_when_it_shows_and_the_same_player_at_the_next_start()
    {
        using var studio = new TestStudio();
        var device = new MemoryStorage();
        // The first storage returns in the third round and must get player 1 again, while the
        // fresh one in between becomes player 2.
        foreach (var (storage, id) in new[] { (device, "1"), (new MemoryStorage(), "2"), (device, "1") })
        {
            using (studio.Launch(storage)) Assert.Equal((SessionState.Opened, id), (Session!.CurrentSessionState, Session.UserId));
            studio.Replace();
        }
    }

    [Theory]
    [InlineData(Fault.Silence)]
    [InlineData(Fault.ServerError)]
    [InlineData(null)]
    public void A_server_that_is_silent_broken_or_gone_does_not_hold_the_start_and_is_reached_later(Fault? fault)
    {
        // Null stands for a server that is stopped, the other values for one that runs but fails
        // at every path.
        using var studio = new TestStudio();
        if (fault is null) studio.Server.Stop();
        else studio.Faults.Add("/", fault.Value, Faults.Always);
        using var game = studio.Start();
        CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.release;
        studio.Load(game, new SpindriftApp().Connect<IFirebaseRemoteConfig>(new StudioRemoteConfig()));
        Assert.NotEqual(SessionState.Opened, Session!.CurrentSessionState);
        // Only silence uses up the full waiting time. A refusal or an error is known at once, so
        // just the two seconds of leeway remain.
        Assert.InRange(Time.Real, 0, (fault == Fault.Silence ? ServerFeature.StartSeconds : 0) + 2);

        if (fault is null) studio.Server.Start();
        studio.Faults.Heal();
        studio.Until(game, () => Session.CurrentSessionState == SessionState.Opened);
    }
}
