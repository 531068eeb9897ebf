/*
 * Sends rewarded ads, interstitials and banners through the real manager and SDK to a HouseAds
 * network whose faults the tests choose. Begin connects that network, starts the game and plays
 * until the first load is over, so a fault that should strike the load must be set before it. The
 * theory over Rows leaves the common checks to the inherited Check, which gets Ask, and Script
 * turns an ending into a fault. The other tests drive the SDK's own calls for banners, locks and
 * readiness.
 */
using Spindrift.Ads;
using Spindrift.Outside;
using Spindrift.PublisherSdk;

namespace Spindrift.Tests;

/// <summary>The whole road: from what a button calls, through manager and SDK, to the house's network and back.</summary>
public sealed class RoadEndingTests : AdEndings
{
    const string Served = """ "provider": "Orbisk" """;

    readonly HouseAds _house = new();

    protected override float Seconds => 10;

    static bool IsBannerUp => Find.First<HouseBanner>() is { IsShown: true };

    public static TheoryData<bool, AdEnding> Rows()
    {
        TheoryData<bool, AdEnding> rows = [];
        foreach (var isRewarded in new[] { true, false })
            foreach (var ending in Table.Keys) rows.Add(isRewarded, ending);
        return rows;
    }

    [Theory]
    [MemberData(nameof(Rows))]
    public void Every_request_gets_one_answer_and_the_banner_comes_back(bool isRewarded, AdEnding ending)
    {
        using var ads = Begin(HangGuard + ',' + Served);
        if (ending != AdEnding.Throws) OrbiskAdvertising.DisplayBanner(BannerManager.Placement);      // it would throw as well
        var paid = 0;
        Check(ads.Game, ending, isRewarded ? Table[ending].Rewarded : Table[ending].Interstitial, Ask);
        // One watched event is expected for each success, and none for an interstitial, so an
        // answer given twice would show here too.
        Assert.Equal(isRewarded ? paid : 0, ads.Heard(GameplayEvents.RewardedAdWatched).Count);
        Assert.Null(Find.First<HouseAd>());
        // The Throws row never put a banner up, and in the HangGuard row it has not come back by
        // the end.
        Assert.Equal(ending is not (AdEnding.HangGuard or AdEnding.Throws), IsBannerUp);

        void Ask(Action<bool> answer)
        {
            answer += isSuccess => paid += isSuccess ? 1 : 0;
            if (isRewarded) Resolver.Need<IRewardedManager>().ShowRewarded(AdsGame.Place, null, () => answer(true), () => answer(false));
            else Resolver.Need<IInterstitialManager>().ShowInterstitial(AdsGame.Break, () => answer(true), () => answer(false));
        }
    }

    /// <summary>
    /// An answer from another thread or a repeated one still leaves the banner up. The other faults
    /// leave none, but still owe the caller one answer.
    /// </summary>
    [Theory]
    [InlineData(AdFault.None, true)]
    [InlineData(AdFault.OtherThread, true)]
    [InlineData(AdFault.AnswersTwice, true)]
    [InlineData(AdFault.NoFill, false)]
    [InlineData(AdFault.Unreachable, false)]
    [InlineData(AdFault.DisplayFails, false)]
    [InlineData(AdFault.Silence, false)]
    [InlineData(AdFault.Throws, false)]
    public void A_banner_is_answered_once_and_the_next_one_comes_whatever_went_wrong(AdFault fault, bool isShown)
    {
        // Set before the launch, because Begin already plays through a load.
        _house.Fault = fault;
        using var ads = Begin(Served);
        if (fault == AdFault.Throws) ads.Game.Expect(Planted, times: 1);
        var answers = 0;
        OrbiskAdvertising.DisplayBanner(BannerManager.Placement, _ => answers++);
        ads.Game.Play(2);
        // The count is 1 for Silence as well as for AnswersTwice: a missing answer is made up for
        // and a second one is dropped.
        Assert.Equal((1, isShown, false, 1), (answers, IsBannerUp, AdsGame.IsSilent, Time.Scale));
        Assert.Equal(isShown ? ["Ads.Impression.Success game 0.000200000"] : [], ads.Heard("Ads.Impression", "location", "value"));

        OrbiskAdvertising.HideBanner();
        _house.Fault = AdFault.None;
        // The network is healthy again and a whole retry interval passes, so a retry that ignored
        // the hiding would bring the banner back.
        ads.Game.Play(HouseAds.BannerRetry);
        Assert.False(IsBannerUp);
        OrbiskAdvertising.DisplayBanner(BannerManager.Placement);
        // The first callback stays at one answer although a second banner has been shown.
        Assert.Equal((1, true), (answers, IsBannerUp));
    }

    [Fact]
    public void A_waiting_button_hears_once_of_the_next_ad_and_again_when_a_page_has_closed()
    {
        using var ads = Begin(Served);
        var (rewarded, told) = (Resolver.Need<IRewardedManager>(), 0);
        Action ready = () => told++;
        rewarded.ShowRewarded(AdsGame.Place, null, static () => { }, static () => { });
        // The first call returns false, so the second runs too and registers the same action
        // again. It must still be told only once.
        Assert.False(rewarded.HasReadyAds(AdPlacements.BonusCard, ready) || rewarded.HasReadyAds(AdPlacements.BonusCard, ready));
        ads.Game.Play(HouseAd.Length + 1);
        // The ad has ended, but the next one is still loading; the button hears only after the
        // load time as well.
        Assert.Equal(0, told);
        ads.Game.Play(HouseAds.LoadTime);
        Assert.Equal(1, told);

        // A lock makes a loaded ad unready. Lifting it must tell the waiting action once more,
        // which brings the count to 2.
        OrbiskAdvertising.LockAd(AdType.RewardedVideo, AdvertisingBlockerManager.WebViewAdBlocker);
        Assert.False(rewarded.HasReadyAds(AdPlacements.BonusCard, ready));
        ads.Game.Play(1);
        OrbiskAdvertising.UnlockAd(AdType.RewardedVideo, AdvertisingBlockerManager.WebViewAdBlocker);
        ads.Game.Step(3);
        Assert.Equal(2, told);
    }

    [Fact]
    public void A_show_that_the_sdk_refuses_is_answered_at_once_and_the_house_needs_no_internet()
    {
        using var machine = new PlainMachine { IsOnline = false };
        using var ads = Begin(Served, new Devices { Machine = machine });
        List<bool> answers = [];
        OrbiskAdvertising.LockAd(AdType.RewardedVideo, "test");
        AdsGame.Manager.ShowRewarded(AdsGame.Place, answers.Add);
        // No frame has been played since the request, so the refusal must arrive within the call
        // itself.
        Assert.Equal([false], answers);
        Assert.False(AdsGame.IsSilent);
        OrbiskAdvertising.UnlockAd(AdType.RewardedVideo, "test");
        AdsGame.Manager.ShowRewarded(AdsGame.Place, answers.Add);
        ads.Game.Play(Seconds);
        Assert.Equal([false, true], answers);
    }

    /// <summary>
    /// Endings and faults are matched by name. NoneLoaded is mapped by hand to NoFill, and an
    /// ending without a namesake becomes None, an ordinary ad.
    /// </summary>
    protected override void Script(AdEnding ending) => _house.Fault =
        ending == AdEnding.NoneLoaded ? AdFault.NoFill : Enum.TryParse($"{ending}", out AdFault fault) ? fault : AdFault.None;

    AdsGame Begin(string blocks, Devices? devices = null)
    {
        var ads = new AdsGame(blocks, devices);
        // The network has to be connected before Begun starts the game. The extra tenth of a
        // second carries the game past the end of the load.
        ads.App.Connect<IAdNetwork>(_house);
        ads.Begun().Game.Play(HouseAds.LoadTime + 0.1f);
        return ads;
    }
}
