/*
 * Checks what the game tells the server about watched ads and how the server's data can stop them,
 * using a TestStudio as the server. Launch starts a game against it, and Update reloads the
 * profile and plays on until the exchange is over. Tests record views, change the player's data on
 * the server and look at the calls to one route. The studio lives as long as the test, so two
 * launches can share its players.
 */
using Spindrift.Ads;
using System.Text.Json.Nodes;
using Spindrift.Outside;
using static Spindrift.Tests.AdsGame;

namespace Spindrift.Tests;

public sealed class ServerAdFlagTests : IDisposable
{
    const string Route = "/ad-model/state/info", On = """ "serverStat": { "enabled": true } """;

    readonly TestStudio _studio = new();

    static string? User => BaseServerApiManager.Find<IAuthorizationServerApi>()!.UserId;

    public void Dispose() => _studio.Dispose();

    [Fact]
    public void The_server_hears_of_each_new_state_and_its_word_stops_the_ads()
    {
        using var ads = Launch(On);
        _studio.With(User, static player => player.Record["adModel"] = new JsonObject { ["r"] = 2 });
        Saw(Place);
        Saw(Break);
        Saw(Place, inSession: false);
        Update(ads);
        var calls = _studio.Calls(Route);
        // Two views of Place were recorded but "r" is 1, because the one marked inSession: false
        // is left out.
        Assert.Equal("""{"s":1,"l":0,"r":1,"i":1}""", calls[^1].Data.ToJsonString());
        Update(ads);
        // Nothing has changed since the last report, so the second update must make no call.
        Assert.Equal((calls.Count, true), (_studio.Calls(Route).Count, Ad().IsAvailable));

        Saw("gift");
        // The failed call leaves the ads on. The next update reports again, and only then does the
        // rule forbid rewarded ads.
        _studio.Faults.Add(Route, Fault.ServerError);
        ads.Game.Expect("responceCode:500", times: 1);
        Update(ads);
        Assert.True(Ad().IsAvailable);
        Update(ads);
        Assert.IsType<ServerStatAdsValidator>(Validator().FailingRule);
        // Null, not false: the server's word on rewarded ads gives no verdict on interstitials.
        Assert.Null(Resolver.Need<ServerStatAdsManager>().ShouldShow(AdsType.Interstitial));

        // With the history empty, the next update lifts the ban again.
        History.Clear();
        Update(ads);
        Assert.True(Ad().IsAvailable);
    }

    [Fact]
    public void The_shipped_document_tells_the_server_nothing_but_a_login_may_forbid_breaks()
    {
        var device = new MemoryStorage();
        using (var ads = Launch("", device))
        {
            Update(ads);
            Assert.True(Resolver.Need<InterstitialAdsManager>().IsInterstitialAvailable);
            // Changed on the server after the first game has logged in, so it takes effect at the
            // second launch on the same device.
            _studio.With(User, static player => player.Part("statistics")["showInterstitials"] = false);
        }
        using (Launch("", device)) Assert.False(Resolver.Need<InterstitialAdsManager>().IsInterstitialAvailable);
        Assert.Empty(_studio.Calls(Route));
    }

    AdsGame Launch(string blocks, IStorage? device = null)
    {
        var ads = new AdsGame(blocks, game: _studio.Start(device));
        _studio.Load(ads.Game, ads.App);
        _studio.Play(ads.Game, 0.2f);
        return ads;
    }

    /// <summary>Has the profile say that it has changed.</summary>
    void Update(AdsGame ads)
    {
        Resolver.Need<UserProfileController>().ReloadServerInfo();
        _studio.Play(ads.Game, 0.5f);
    }
}
