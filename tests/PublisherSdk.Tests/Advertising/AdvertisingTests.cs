/*
 * Runs the advertising modules against HouseAds, a network whose faults the tests choose, and
 * checks results, the order of steps, loading, the banner and consent. Most tests change settings
 * first and then call Start, which connects the network, finishes the initialization, records
 * steps from then on and lets the first ads load. A fault set before Start hits the loading, one
 * set after it only the show. Time passes only when the test plays or steps the game.
 */
namespace Spindrift.Tests;

public sealed class AdvertisingTests : IDisposable
{
    const string Whole = "TryShow Show ImpressionReceived FullyWatched Closed";

    readonly TestSdk _sdk = new();
    readonly HouseAds _house = new();
    readonly List<(AdStep Step, IMediationAdActionParams Ad, double Time)> _steps = [];

    /// <summary>
    /// Resolved at each use, because the locator has no manager until the SDK is started.
    /// </summary>
    static AdvertisingManager Manager => Orbisk.ServiceLocator.Resolve<AdvertisingManager>()!;

    /// <summary>
    /// Also false while no banner exists at all.
    /// </summary>
    static bool IsBannerUp => Find.First<HouseBanner>() is { IsShown: true };

    public void Dispose() => _sdk.Dispose();

    /// <summary>
    /// An answer given twice still counts once. Closing early means Skip for a rewarded video, but
    /// an interstitial has nothing to earn and succeeds. Without a connection no step is even
    /// tried.
    /// </summary>
    [Theory]
    [InlineData(AdType.RewardedVideo, AdFault.None, AdActionResultType.Success, Whole)]
    [InlineData(AdType.RewardedVideo, AdFault.AnswersTwice, AdActionResultType.Success, Whole)]
    [InlineData(AdType.RewardedVideo, AdFault.ClosedEarly, AdActionResultType.Skip, "TryShow Show ImpressionReceived Closed")]
    [InlineData(AdType.RewardedVideo, AdFault.DisplayFails, AdActionResultType.Error, "TryShow ShowFailed")]
    [InlineData(AdType.RewardedVideo, AdFault.Unreachable, AdActionResultType.NoInternet, "")]
    [InlineData(AdType.Interstitial, AdFault.ClosedEarly, AdActionResultType.Success, Whole)]
    [InlineData(AdType.Interstitial, AdFault.Silence, AdActionResultType.Error, "TryShow ShowFailed")]
    public void A_show_has_one_result_and_its_steps_in_order(AdType type, AdFault fault, AdActionResultType result, string steps)
    {
        Start();
        _house.Fault = fault;
        List<AdActionResultType> results = [];
        Manager.ProviderOf(type)!.ShowAd("place", results.Add);
        // Long enough for a network that stays silent to be given up, which must end in Error and
        // not in no result.
        _sdk.Game.Play(8);
        Assert.Equal([result], results);
        Assert.Equal(steps, Steps(type));
        // Whatever way the show ended, the banner must be free again and no video may count as
        // showing.
        Assert.True(Manager.Blocker.IsAdAvailable(AdType.Banner) && !OrbiskAdvertising.IsVideoAdsShowing);
    }

    [Fact]
    public void Failed_loads_are_repeated_ever_later_also_while_the_game_stands_still()
    {
        (_house.Fault, Time.Scale) = (AdFault.NoFill, 0);
        Start();
        // 200 seconds, enough for the waits below, which add up to 190, and for the loads between
        // them. The scale is 0, so the retries must run on unscaled time.
        _sdk.Game.Step(2000, seconds: 0.1f);
        var failures = _steps.FindAll(static s => s is { Step: AdStep.LoadFailed, Ad.AdType: AdType.RewardedVideo });
        // Between two failures lie the wait and the load that fails next, so the load's time is
        // taken off.
        var waits = failures.Zip(failures.Skip(1), static (a, b) => (int)Math.Round(b.Time - a.Time - HouseAds.LoadTime));
        Assert.Equal([2, 4, 8, 16, 32, 64, 64], waits);
        // The eighth failure carries 7, the retries that came before it.
        Assert.Equal(7, failures[^1].Ad.RetryCount);
    }

    [Fact]
    public void The_banner_waits_for_the_start_and_for_the_last_reason_against_it_to_go()
    {
        // Does without Start, because the banner has to be asked for while the initialization is
        // still going on.
        Orbisk.Configure(new AdvertisingModuleInstaller(), new AppLovinInstaller());
        List<AdActionResultType> results = [];
        Orbisk.InitializationProgress += progress =>
        {
            // Progress may be told several times, so the banner is asked for only until the first
            // answer has come.
            if (results.Count == 0) OrbiskAdvertising.DisplayBanner("game", results.Add);
        };
        _sdk.Connect<IAdNetwork>(_house).Start().Game.Play(1.2f);
        // The early request is answered with NotAvailable but remembered, so the banner comes up
        // later without being asked for again.
        Assert.Equal([AdActionResultType.NotAvailable], results);
        Assert.True(IsBannerUp);

        OrbiskAdvertising.ShowInterstitialVideo("break");
        Assert.False(IsBannerUp);
        OrbiskAdvertising.LockAd(AdType.Banner, "form");
        // The same reason given twice counts once: the single unlock below is enough to free the
        // banner.
        OrbiskAdvertising.LockAd(AdType.Banner, "form");
        _sdk.Game.Play(7);
        // The interstitial is over by now, so it is the lock of the form alone that keeps the
        // banner down.
        Assert.False(IsBannerUp);
        OrbiskAdvertising.UnlockAd(AdType.Banner, "form");
        Assert.True(IsBannerUp);

        Manager.Banner.DestroyBanner();
        OrbiskAdvertising.DisplayBanner("game");
        // A destroyed banner has to be loaded again, so it cannot be up at once.
        Assert.False(IsBannerUp);
        _sdk.Game.Play(1.2f);
        Assert.True(IsBannerUp);
    }

    [Fact]
    public void A_banner_that_could_not_be_shown_is_tried_again_and_counts_once_though_a_film_covers_it()
    {
        Start();
        _house.Fault = AdFault.DisplayFails;
        OrbiskAdvertising.DisplayBanner("game");
        _sdk.Game.Play(2);
        Assert.False(IsBannerUp);
        _house.Fault = AdFault.None;
        _sdk.Game.Play(7);
        Assert.True(IsBannerUp);

        OrbiskAdvertising.ShowInterstitialVideo("break");
        Assert.False(IsBannerUp);
        _sdk.Game.Play(8);
        Assert.True(IsBannerUp);
        // Hiding the banner under the interstitial and showing it again must not count as a second
        // impression.
        Assert.Single(_steps, static s => s is { Step: AdStep.ImpressionReceived, Ad.AdType: AdType.Banner });
    }

    [Fact]
    public void A_type_is_loaded_only_when_that_is_allowed_and_anew_when_its_ad_was_thrown_away()
    {
        var settings = Orbisk.Settings.AdvertisingSettings;
        (settings.IsAdAutoLoadingEnabled, settings.LoadingAdModules) = (false, AdType.RewardedVideo);
        Orbisk.Settings.AppLovinSdkSettings.AdDestroyEnabledAdTypes = AdType.Interstitial;
        Orbisk.Settings.AppLovinSdkSettings.AsksAmazon = true;
        Start();
        // Only the rewarded video is listed for loading, so the interstitial has to wait until it
        // is allowed.
        Assert.Equal((true, false), Ready());
        OrbiskAdvertising.SetAdLoadingStatus(AdType.Interstitial, true);
        _sdk.Game.Play(1.5f);
        // Every source is told to destroy its ad, but only the interstitial is set up to obey; the
        // rewarded one stays ready.
        foreach (var source in Orbisk.ServiceLocator.Resolve<AppLovinAdvertisingMediatorImplementor>()!.SupportedAdsModules)
            source.DestroyLoadedAd();
        Assert.Equal((true, false), Ready());
        _sdk.Game.Play(1.5f);
        Assert.Equal(((true, true), "TryDestroy Destroy"), (Ready(), Steps(AdType.Interstitial)));

        static (bool, bool) Ready() =>
            (OrbiskAdvertising.IsAdAvailable(AdType.RewardedVideo, ""), OrbiskAdvertising.IsAdAvailable(AdType.Interstitial, ""));
    }

    /// <summary>
    /// With no list any network is closed, with a list only those named in it. Zero seconds turns
    /// closing off although IsAdCloseEnabled is true.
    /// </summary>
    [Theory]
    [InlineData(2, null, true)]
    [InlineData(2, "HOUSE", true)]
    [InlineData(2, "other", false)]
    [InlineData(0, null, false)]
    public void An_ad_of_a_listed_network_is_closed_after_its_time(int seconds, string? network, bool isClosed)
    {
        var settings = Orbisk.Settings.AppLovinSdkSettings;
        (settings.IsAdCloseEnabled, settings.RewardedAdClose.Seconds) = (true, seconds);
        if (network != null) settings.RewardedAdClose.Networks = [network];
        Start();
        OrbiskAdvertising.ShowRewardVideo("place");
        // Just past the two seconds, so an ad that is still showing was not closed by the timer.
        _sdk.Game.Play(2.2f);
        Assert.Equal((!isClosed, isClosed), (_house.IsShowing, Steps(AdType.RewardedVideo).EndsWith("AutoClosed Closed")));
    }

    [Fact]
    public void The_network_is_handed_the_consent_and_every_change_of_it()
    {
        ((PlainMachine)_sdk.Game.Game.Devices.Machine).Region = "DE";
        Orbisk.Settings.PrivacyPolicySettings.AsksAtStart = false;
        _sdk.Connect<IConsentPlatform>(new HouseConsent());
        Start(new ConsentInstaller(), new PrivacyPolicyModuleInstaller());
        Assert.Equal(Consent.None, _house.Consent);
        OrbiskPrivacyPolicy.ShowUpdateConsentForm();
        _sdk.Game.Play(1);
        // While the form is open no ad may be offered, even a loaded one.
        Assert.False(OrbiskAdvertising.IsAdAvailable(AdType.RewardedVideo, ""));
        foreach (var toggle in Find.All<Switch>()) toggle.Value = true;
        // The last button found is taken as the one that confirms, so this depends on the order in
        // which the form is built.
        Find.All<PushButton>()[^1].Click();
        _sdk.Game.Play(1);
        Assert.Equal(Consent.All, _house.Consent);
        Assert.True(OrbiskAdvertising.IsAdAvailable(AdType.RewardedVideo, ""));
    }

    void Start(params IServiceInstaller[] others)
    {
        _sdk.Connect<IAdNetwork>(_house).Start([.. others, new AdvertisingModuleInstaller(), new AppLovinInstaller()]);
        Assert.Equal(0, _sdk.Finish());
        var clock = Game.Current.Devices.WallClock;
        // Uses the wall clock, because game time stands still in the test with a scale of 0. Steps
        // before this line are not recorded.
        Manager.Stepped += (step, ad) => _steps.Add((step, ad, clock.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0));
        _sdk.Game.Play(1.5f);
    }

    /// <summary>Without those of loading and asking.</summary>
    string Steps(AdType type) => string.Join(' ',
        from told in _steps
        where told.Ad.AdType == type && told.Step is not (AdStep.Requested or AdStep.Loaded or AdStep.LoadFailed or AdStep.Needed)
        select told.Step);
}
