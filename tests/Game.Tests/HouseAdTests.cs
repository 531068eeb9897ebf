/*
 * Brings a rewarded ad to each of its possible ends and checks the order of the callbacks in one
 * list, so a missing, doubled or early call fails.
 */
using Spindrift.App;
using Spindrift.Outside;

namespace Spindrift.Tests;

public class HouseAdTests
{
    [Theory]
    [InlineData("end", "paid")]
    [InlineData("button", "not paid")]
    [InlineData("back", "not paid")]
    [InlineData("scene", "not paid")]
    [InlineData("scene after the end", "paid")]
    public void An_ad_pays_once_and_only_when_it_was_watched(string ending, string expected)
    {
        using var game = TestGame.Start();
        var services = new DIResolver();
        // The ad stops time, so a time scale is registered by hand, as no app is started here.
        services.Register<ITimeScale>(new TimeScales(new SimpleTimeScaleManager()));
        Resolver.D = services;
        game.Game.Scenes.Register("Next", static () => new SceneObject("Next"));
        var ads = new HouseAds();
        var told = new List<string>();
        ads.ShowRewarded("revive", null, () => told.Add("paid"), () => told.Add("not paid"));
        ads.ShowRewarded("revive", null, () => told.Add("second paid"), () => told.Add("second refused"));
        // The callback is kept and told once the ad is over.
        Assert.False(ads.HasReadyAds("revive", () => told.Add("ready")));
        game.Play(0.1f);
        // So early in the ad, the click must neither close it nor refuse the pay.
        Find.First<PushButton>()!.Click();
        Assert.Equal(0, Time.Scale);
        Assert.Equal(["second refused"], told);
        // Both endings that finish in "end" play the full length; the others stop after 2 seconds.
        game.Play(ending.EndsWith("end") ? HouseAd.Length + 0.1f : 2);

        if (ending == "button") Find.First<PushButton>()!.Click();
        else if (ending == "back") BackKey.Press();
        else if (ending != "end") game.Game.Scenes.Load("Next");
        game.Play(2);
        Assert.Equal(["second refused", expected, "ready"], told);
        Assert.Equal(1, Time.Scale);
        Assert.Null(Find.First<HouseAd>());
        Assert.True(ads.HasReadyAds("revive", null));
        Assert.False(BackKey.Press());
    }
}
