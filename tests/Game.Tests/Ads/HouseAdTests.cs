/*
 * Tests the house ads on their own, without the application: HouseAds is called directly and its
 * news is collected in a list. The constructor supplies the one service registered here, the time
 * scale, by which an ad stops the game. Show loads an ad, waits until it is ready and puts it on
 * the screen; the tests then press, wait or hide it and compare the news. A new game is started
 * for each case and disposed afterwards.
 */
using Spindrift.Dormant;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class HouseAdTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly HouseAds _house = new();
    readonly List<AdNews> _news = [];

    public HouseAdTests()
    {
        // Has to be in place before an ad is shown, since showing one sets the time scale to 0.
        var services = new DIResolver();
        services.Register<ITimeScale>(new TimeScales(new SimpleTimeScaleManager()));
        Resolver.D = services;
        _house.News += _news.Add;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A rewarded ad ignores a press at 0.1 seconds, closes unpaid at 2 and has paid by 5.1. An
    /// interstitial holds out at 2.8 and can be closed at 3.1. Left alone, either is over within 6
    /// seconds. An empty expectation means that the ad is still open.
    /// </summary>
    [Theory]
    [InlineData(AdFormat.Rewarded, 0.1f, "button", "")]
    [InlineData(AdFormat.Rewarded, 2, "button", "Hidden")]
    [InlineData(AdFormat.Rewarded, 2, "back", "Hidden")]
    [InlineData(AdFormat.Rewarded, 5.1f, "back", "ReceivedReward Hidden")]
    [InlineData(AdFormat.Rewarded, 6, "", "ReceivedReward Hidden")]
    [InlineData(AdFormat.Interstitial, 2.8f, "back", "")]
    [InlineData(AdFormat.Interstitial, 3.1f, "button", "Hidden")]
    [InlineData(AdFormat.Interstitial, 6, "", "Hidden")]
    public void An_ad_stops_the_game_and_pays_only_when_it_was_watched(AdFormat format, float seconds, string press, string expected)
    {
        Show(format, "revive");
        Assert.Equal(0, Time.Scale);
        // Drops the news of loading and showing, so that only what follows the press or the wait
        // is compared.
        _news.Clear();
        _game.Play(seconds);
        if (press == "button") Find.First<PushButton>()!.Click();
        else if (press == "back") BackKey.Press();
        Assert.Equal(expected, string.Join(' ', _news.Select(static news => news.What)));
        Assert.Equal(expected == "" ? 0 : 1, Time.Scale);
        // Holds for a closed ad too: it has reported Hidden and time runs again, yet it still
        // takes the key. Only after the wait below is the key free.
        if (press != "") Assert.True(BackKey.Press(), "the ad takes the key until it has gone");
        _game.Play(7);
        Assert.Null(Find.First<HouseAd>());
        Assert.False(BackKey.Press());
    }

    /// <summary>
    /// The ads go to revive, gift and revive again. Without PersonalAds the third story moves on to
    /// clocks instead of repeating rings, but impressions are still reported; without any consent
    /// both the user id and the impressions are gone.
    /// </summary>
    [Theory]
    [InlineData(Consent.All, "player", 3, "lamps rings rings")]
    [InlineData(Consent.All & ~Consent.PersonalAds, "player", 3, "lamps rings clocks")]
    [InlineData(Consent.None, "", 0, "lamps rings clocks")]
    public void The_house_keeps_to_the_consent(Consent consent, string user, int impressions, string stories)
    {
        (_house.Consent, _house.UserId) = (Consent.All, "player");
        // Lowered after the id was set under full consent, so an id that is already there has to
        // be cleared, not merely refused.
        _house.Consent = consent;
        foreach (var place in new[] { "revive", "gift", "revive" })
        {
            Show(AdFormat.Rewarded, place);
            _house.Hide(AdFormat.Rewarded);
        }
        var seen = _news.Where(static news => news.What == AdHappening.Displayed).Select(static news => news.Info!.CreativeIdentifier);
        Assert.Equal(stories, string.Join(' ', seen).Replace("house_ad_", ""));
        Assert.Equal((user, impressions), (_house.UserId, _news.Count(static news => news.What == AdHappening.RevenuePaid)));
    }

    void Show(AdFormat format, string placement)
    {
        _house.Load(format, "unit");
        // An ad can be shown only when loaded, so the wait is a little longer than the load time.
        _game.Play(HouseAds.LoadTime + 0.1f);
        _house.Show(format, placement);
    }
}
