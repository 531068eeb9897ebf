/*
 * Follows attribution from the launch of a game to the events that `TestBackEnd` records: origin,
 * deep links, levels, ads, purchases and cross promotion. `Launch` builds a new SDK over the same
 * `_files` and `_machine`, so a second call within a test is a restart that finds what the first
 * one stored. Tests act through the SDK's own calls or through `Tell`, which raises an event of
 * the current `_house`. `_heard` outlives a launch and is emptied by `Take`, so a test has to take
 * the lines of one launch before it judges the next.
 */
using System.Reflection;
using PurchaseEvents = Spindrift.PublisherSdk.InAppPurchasing.PurchaseEvents;

namespace Spindrift.Tests;

public sealed class AttributionTests : IDisposable
{
    readonly MemoryStorage _files = new();
    readonly PlainMachine _machine = new();
    readonly TestBackEnd _heard = new();
    TestSdk? _sdk;
    /// <summary>
    /// Set by `Launch` and replaced at every launch; before the first one, `Tell` and the consent
    /// calls have nothing to work on.
    /// </summary>
    HouseAttribution _house = null!;

    static AppsFlyerDeepLinkService Links => Orbisk.ServiceLocator.Resolve<AppsFlyerDeepLinkService>()!;

    static IAnalyticsManager Hub => Orbisk.ServiceLocator.Resolve<IAnalyticsManager>()!;

    public void Dispose() => _sdk?.Dispose();

    [Fact]
    public void A_player_keeps_their_id_and_their_origin_is_reported_once()
    {
        Launch().Play(1.1f);
        Assert.True(Orbisk.UserIdStorage.GetAppsFlyerId(out var id));
        Assert.Equal(["conversion af_status=Organic is_first_launch=True"], _heard.Take());
        Launch().Play(1.1f);
        // The new `HouseAttribution` can know the id only from the shared storage, and the origin,
        // already reported, must not come again.
        Assert.Equal(id, _house.Id);
        Assert.Empty(_heard.Take());
    }

    [Fact]
    public void Without_consent_nothing_is_kept_or_measured_until_it_is_given()
    {
        var game = Launch();
        // Consent is narrowed before the test plays any time, so that no id has been stored by
        // then.
        _house.SetConsent(Consent.Analytics);
        CommonEvents.NotifyLevelCompleted(1, null, completed: true);
        game.Play(2);
        Assert.Equal(("", false), (_house.Id, Preferences.Has(HouseAttribution.IdKey)));
        Assert.Empty(_heard.Take());
        // Just one line may follow, the conversion: the level won without consent is dropped, not
        // kept for later.
        _house.SetConsent(Consent.All);
        game.Step(2);
        Assert.StartsWith("conversion", Assert.Single(_heard.Take()));
    }

    [Fact]
    public void The_link_that_has_opened_the_game_is_the_first_that_matches_and_later_ones_are_of_the_foreground()
    {
        // The host and path become `deep_link_value`, and `%3D` is decoded to an equals sign,
        // which must not cut the value short.
        Launch("spindrift://shop/gems?code=a%3Db").Step(2);
        Assert.Equal(
            ["link code=a=b deep_link_type=Startup deep_link_value=shop/gems link=spindrift://shop/gems?code=a%3Db"], _heard.Take());
        // `Tell` finds the private field behind the event by name, so the event must stay a
        // field-like one, and the type of the news must be exactly that of its handler. Here the
        // value inside `click_event` wins over the outer one.
        Tell(nameof(IAttribution.DeepLinkReceived), new AttributedLink(DeepLinkStatus.FOUND, new Dictionary<string, object?>
        {
            ["deep_link_value"] = "outer", ["link"] = "spindrift://shop/gems",
            ["click_event"] = new Dictionary<string, object?> { ["deep_link_value"] = "inner" },
        }));
        Assert.Equal(["link deep_link_type=Foreground deep_link_value=inner link=spindrift://shop/gems"], _heard.Take());
        // The later link must not overwrite what opened the game.
        Assert.Equal("shop/gems", Links.StartupDeepLinkData["deep_link_value"]);
    }

    [Fact]
    public void A_deferred_link_gives_way_once_to_the_conversion_data_and_is_there_at_every_launch()
    {
        Launch();
        var updates = 0;
        Links.InstallDeepLinkData.Updated += () => updates++;
        var first = new Dictionary<string, object?> { ["deep_link_value"] = "first" };
        // A deferred link fills the install data without an event; the report waits for the
        // conversion data.
        Tell(nameof(IAttribution.DeepLinkReceived), new AttributedLink(DeepLinkStatus.FOUND, first) { IsDeferred = true });
        Assert.True(Links.InstallDeepLinkData.IsActivated);
        Assert.Empty(_heard.Take());
        // "second" replaces "first" and is reported as the install link. `IDFA` must be missing
        // from both lines, and the click number, too large for an int, has to arrive with all its
        // digits.
        Tell(nameof(IAttribution.ConversionDataSuccess), """{"deep_link_value":"second","IDFA":"secret","click":12345678901}""");
        Assert.Equal(
            ["link click=12345678901 deep_link_type=Install deep_link_value=second", "conversion click=12345678901 deep_link_value=second"],
            _heard.Take());
        // The install link has been settled by now, so this reaches the conversion event alone.
        Tell(nameof(IAttribution.ConversionDataSuccess), """{"deep_link_value":"third"}""");
        Assert.Equal(["conversion deep_link_value=third"], _heard.Take());

        Launch();
        // `Updated` was raised once over the three messages, and the new launch reads "second"
        // back from storage without reporting it again.
        Assert.Equal((1, true, "second"), (updates, Links.InstallDeepLinkData.IsActivated, Links.InstallDeepLinkData["deep_link_value"]));
        Assert.Empty(_heard.Take());
    }

    [Fact]
    public void A_damaged_install_link_and_broken_conversion_data_are_errors_and_change_nothing()
    {
        Launch();
        // Planted while the first launch runs, so that the second finds it at its start. Its error
        // is therefore announced through `prepare`, which runs before the start.
        Preferences.Set(AppsFlyerDeepLinkService.InstallKey, "{cut");
        var game = Launch(prepare: static game => game.Expect("Failed to parse AppsFlyerDeepLinkData"));
        game.Expect("Error while parsing ConversionData!");
        Tell(nameof(IAttribution.ConversionDataSuccess), "<html>");
        Assert.False(Links.InstallDeepLinkData.IsActivated);
        Assert.Empty(_heard.Take());
    }

    /// <summary>
    /// A won level 5 gives the numbered event and the general one, 25 the general one alone, and a
    /// lost level none. A case without names passes an empty array.
    /// </summary>
    [Theory]
    [InlineData(5, true, "af_level_achieved5 coins=3", "af_level_achieved coins=3 af_level=5")]
    [InlineData(25, true, "af_level_achieved coins=3 af_level=25")]
    [InlineData(5, false)]
    public void Levels_that_are_won_are_reported_and_the_callers_data_stay_as_they_are(int level, bool isWon, params string[] events)
    {
        Launch();
        var data = new Dictionary<string, object> { ["coins"] = 3 };
        CommonEvents.NotifyLevelCompleted(level, null, isWon, data);
        Assert.Equal(events, _heard.Take());
        // `af_level` is sent with the caller's data but must not be added to the caller's
        // dictionary.
        Assert.Single(data);
    }

    [Theory]
    [InlineData(AdType.RewardedVideo, 10, "af_ad_reward10", "af_ad_reward af_rewarded_count=10")]
    [InlineData(AdType.RewardedVideo, 11, "af_ad_reward af_rewarded_count=11")]
    [InlineData(AdType.Interstitial, 15, "af_ad_interstitial15")]
    [InlineData(AdType.Interstitial, 20)]
    public void Watched_ads_are_reported_by_their_count_and_every_impression_by_its_revenue(AdType type, int count, params string[] events)
    {
        Launch();
        var (ad, counter) = (new MediationAdActionParams("AppLovin", type, AdActionResultType.Success), new AdvertisingShowCounter(type));
        // The count is reached by real calls before the ad receives the counter. Rewarded ads give
        // a numbered event at 10 but not at 11, interstitials at 15 but not at 20.
        for (var watched = 0; watched < count; watched++) counter.AdFullyWatched();
        ad.SetCounters(counter);
        Hub.MediationAnalyticsService.SendAd(AdStep.FullyWatched, ad);
        Assert.Equal(events, _heard.Take());
        Hub.MediationAnalyticsService.SendAd(AdStep.ImpressionReceived, ad);
        Assert.Contains("mediation_network=ApplovinMax af_currency=USD", Assert.Single(_heard.Take()));
    }

    [Theory]
    [InlineData(false, "af_purchase af_content_id=vip is_subscription=True")]
    [InlineData(true)]
    public void The_game_reports_a_purchase_unless_the_connector_does(bool hasConnector, params string[] events)
    {
        // The setting is changed in `prepare`, after the new SDK has been built and before it
        // starts.
        Launch(prepare: _ => Orbisk.Settings.AppsFlyerSettings.IsPurchaseConnectorEnabled = hasConnector);
        PurchaseEvents.LogPurchaseSuccess(
            "store", "token", "vip", "Vip", "Subscription", "EUR", 5, 5, "receipt", false, "key", "sign", "{}");
        Assert.Equal(events, _heard.Take());
    }

    [Fact]
    public void A_click_on_another_game_without_a_network_also_opens_the_click_link()
    {
        Launch();
        _machine.IsOnline = false;
        // Every text of this ad is "a&b". It must appear as `a%26b`, since a bare ampersand would
        // begin another parameter. The store page opens first and then the click link, though the
        // machine is offline.
        Hub.CrossPromoAnalyticsService.SendAd(CrossPromoStep.Clicked, DispatchProxy.Create<ICrossPromoAdActionParams, Promo>());
        Assert.Equal(
        [
            StudioPages.Store + "?id=a%26b",
            "https://spindrift.example/click/a%26b?af_adset=a%26b&af_ad=a%26b&af_ad_id=a%26b&af_campaign=a%26b&af_siteid=Spindrift",
        ], _machine.Opened);
    }

    /// <summary>Ends the launch before, if there is one.</summary>
    TestGame Launch(string? link = null, Action<TestGame>? prepare = null)
    {
        // The old SDK has to go before the new one is built, as both are reached through the
        // static `Orbisk`.
        _sdk?.Dispose();
        _sdk = new TestSdk(new Devices { Storage = _files, Machine = _machine })
            .Connect<IAttribution>(_house = new HouseAttribution()).Connect<IAppLinks>(new OpeningLink(link))
            .Connect<IEventCollector>(_heard);
        prepare?.Invoke(_sdk.Game);
        // `_heard` serves twice: connected above as the collector, and passed here among the
        // installers.
        _sdk.Start(_heard, new DeepLinkServiceInstaller(), new AnalyticsModuleInstaller(), new AppsFlyerInstaller());
        Assert.True(Orbisk.IsInitialized);
        return _sdk.Game;
    }

    /// <summary>Makes the stand-in say what only a real service would.</summary>
    void Tell<T>(string happening, T news) =>
        ((Action<T>)typeof(HouseAttribution).GetField(happening, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(_house)!)(news);

    /// <summary>A banner whose every text needs escaping.</summary>
    public class Promo : DispatchProxy
    {
        /// <summary>
        /// Answers by return type: a member that returns neither an `AdType` nor something a string
        /// fits would fail with an invalid cast.
        /// </summary>
        protected override object Invoke(MethodInfo? targetMethod, object?[]? args) =>
            targetMethod!.ReturnType == typeof(AdType) ? AdType.Banner : "a&b";
    }
}
