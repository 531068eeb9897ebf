/*
 * Listens to the music of the whole app, as it changes from lobby to run and falls silent during
 * an ad. The constructor connects the house ads, loads the lobby and waits until its track has
 * reached full volume, so both tests start from a steady 1.
 */
using Spindrift.Ads;
using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class GameMusicTests : IDisposable
{
    readonly Ears _ears = new();
    readonly TestGame _game;

    public GameMusicTests()
    {
        _game = TestGame.Start(new Devices { Speakers = _ears });
        Assert.True(new SpindriftApp { Scene = LobbyContext.Name }.Connect<IAdNetwork>(new HouseAds()).BeginAndLoad());
        _game.Until(() => _ears["Lobby"] == 1);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_music_of_the_lobby_fades_into_that_of_the_run()
    {
        Assert.Null(_ears["Run"]);
        Resolver.Need<IInGameEntry>().EnterInGame("-1");
        _game.Until(() => _ears["Run"] >= 0.5f);
        // The fades overlap: when the run's track has reached half, the lobby's must have come
        // down to half.
        Assert.Equal(0.5f, _ears["Lobby"] ?? 0, 0.02f);
        Assert.Equal(["curtainClose", "curtainOpen"], _ears.Told.FindAll(static name => name.Contains("curtain")));
        _game.Play(1.1f);
        Assert.Equal((null, 1), (_ears["Lobby"], _ears["Run"]));
    }

    [Fact]
    public void The_game_is_silent_until_the_ad_on_the_screen_has_ended()
    {
        var ads = Resolver.Need<IRewardedManager>();
        var answers = "";
        _game.Play(HouseAds.LoadTime + 0.1f);
        ads.ShowRewarded(AdPlacements.Revive, null, () => answers += "paid", () => answers += "failed");
        // The second request comes while the first ad is showing and is refused at once, so
        // "refused" stands before "paid" in the answers.
        ads.ShowRewarded(AdPlacements.Revive, null, () => answers += "twice ", () => answers += "refused ");
        _game.Play(HouseAd.Length);
        // Zero and not null: the track goes on without sound and can return to 1 after the ad.
        Assert.Equal(0, _ears["Lobby"]);
        _game.Play(1);
        Assert.Equal(("refused paid", 1), (answers, _ears["Lobby"]));
    }
}
