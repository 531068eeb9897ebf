/*
 * Starts the whole SDK with a recording event collector and compares what reaches the analytics
 * back ends with literal lines. A test changes settings or stored preferences first, then connects
 * `_events` and starts with `Collected.Modules`; the private `Start` does this too, and then
 * settles and empties the collector, so that the test reads just what its own calls cause. `Take`
 * and `TakeNames` hand over what has gathered since the last reading, so their order matters. The
 * hub and its services are looked up through the static `Orbisk` and exist for these tests after
 * the start.
 */
using Purchases = Spindrift.PublisherSdk.InAppPurchasing.PurchaseEvents;

namespace Spindrift.Tests;

public sealed class HubTests : IDisposable
{
    /// <summary>
    /// xUnit builds the class anew for every test case, so this exists before a test body runs;
    /// that is why a body can change `Orbisk.Settings` before it starts anything.
    /// </summary>
    readonly TestSdk _sdk = new();
    /// <summary>
    /// Not readonly, as two tests put a slow collector in its place. That must happen before or
    /// within `Connect`, or the SDK would go on reporting to the old object.
    /// </summary>
    Collected _events = new();

    /// <summary>
    /// Looked up at each use, because the binding is there only once the modules have started. The
    /// `!` checks nothing: used too early, it shows as a null reference at the caller.
    /// </summary>
    static IAnalyticsManager Hub => Orbisk.ServiceLocator.Resolve<IAnalyticsManager>()!;

    static IAnalytics Firebase => Orbisk.ServiceLocator.Resolve<IFirebaseAnalytics>()!;

    public void Dispose() => _sdk.Dispose();

    [Fact]
    public void The_start_takes_no_frame_and_tells_of_itself_and_of_the_device()
    {
        // Neither a frame nor a wait comes between the start and the next assertion, so the start
        // has to complete within this call.
        _sdk.Connect<IEventCollector>(_events).Start(Collected.Modules);
        Assert.True(Orbisk.IsInitialized);
        Assert.Contains("\"AnalyticsModule\":{\"Quillmetrics\":", Assert.Single(_events.Take()));
        // The device profile is not among the events of the start, where a single line was
        // allowed; it arrives once the workers are done and a frame has run.
        Settle();
        var profile = Assert.Single(_events.Take());
        Assert.StartsWith("Quillmetrics application_start {\"model\":\"Test\"", profile);
        Assert.DoesNotContain("is_gdpr_zone", profile);
    }

    [Fact]
    public void What_comes_before_a_back_end_is_ready_is_sent_once_in_order_as_it_was_and_meets_the_filter_then()
    {
        // A slow collector keeps its callback in `Answer`, so Firebase stays unready until the
        // test calls it.
        _sdk.Connect<IEventCollector>(_events = new() { IsSlow = true }).Start(Collected.Modules);
        Dictionary<string, object> data = new() { ["n"] = 1, ["won"] = true };
        foreach (var name in (string[])["first", "x", "second"]) Firebase.SendEvent(name, data);
        // Changed after sending, yet the expected lines say 1: the data must be fixed at the
        // moment of sending, not when they go out.
        data["n"] = 2;
        // The filter is set after "x" was sent and before Firebase is ready. That "x" still
        // disappears shows that waiting events meet the filter when they are released.
        Orbisk.ServiceLocator.Resolve<IAnalyticsFilter>()!.FirebaseAnalyticsFilter = new Blocks("x");
        Assert.Empty(_events.Take());

        // Null reports success; a text, as in the next test, reports a failure.
        _events.Answer!(null);
        Assert.Equal(["""Firebase first {"n":1,"won":"True"}""", """Firebase second {"n":1,"won":"True"}"""], _events.Take());
        // The same name passes here, since the filter belongs to Firebase alone.
        Hub.GetService<AppMetricaAnalyticsService>()!.SendEvent("x");
        Assert.Equal("AppMetrica x", _events.TakeNames());
    }

    [Fact]
    public void A_back_end_that_has_failed_keeps_nothing_and_the_others_go_on()
    {
        _sdk.Game.Expect("Could not resolve all Firebase dependencies: missing");
        _sdk.Game.Expect("initialized with status Failed");
        _sdk.Connect<IEventCollector>(_events = new() { IsSlow = true }).Start(Collected.Modules);
        Firebase.SendEvent("before");
        _events.Answer!("missing");
        Firebase.SendEvent("after");
        _sdk.Finish();
        Settle();
        // Throws away what the start has reported, so that the last assertion sees just what
        // follows the late answer.
        _events.Take();

        // A success that comes after the failure must release neither "before" nor "after".
        _events.Answer(null);
        CommonEvents.NotifyLevelStart(1);
        Assert.Equal("Quillmetrics game_start_level, AppMetrica game_start_level", _events.TakeNames());
    }

    /// <summary>
    /// Level 7 is no milestone and 10 is one, but only when won; 25 is none for Firebase. The names
    /// are listed in the order in which the back ends hear of them.
    /// </summary>
    [Theory]
    [InlineData(7, true, "Quillmetrics game_complete_level, AppMetrica game_complete_level")]
    [InlineData(10, true, "Quillmetrics game_complete_level, Firebase af_level_achieved10, AppMetrica game_complete_level")]
    [InlineData(10, false, "Quillmetrics game_fail_level, AppMetrica game_fail_level")]
    [InlineData(25, true, "Quillmetrics game_complete_level, AppMetrica game_complete_level")]
    public void Two_back_ends_hear_of_every_level_and_one_of_a_milestone_when_it_is_first_won(int level, bool won, string heard)
    {
        Start();
        CommonEvents.NotifyLevelCompleted(level, "", won);
        Assert.Equal(heard, _events.TakeNames());
        Assert.Equal(won ? level : 0, Hub.GameEventsAnalyticsService.LastNotifiedLevelCompleteValue);

        // The second win of level 10 must leave out the milestone: a line with
        // `af_level_achieved10` would not end in `_level {"level_number":10,"level_id":"10"}`. The
        // ending also shows that an empty id is replaced by the number.
        CommonEvents.NotifyLevelCompleted(level, "", won);
        Assert.All(_events.Take(), line => Assert.EndsWith($$"""_level {"level_number":{{level}},"level_id":"{{level}}"}""", line));
    }

    /// <summary>
    /// An empty text means that no back end hears of the step. The 10 in `af_ad_reward10` agrees
    /// with the `ShowInLifetimeCount` that `Ad` has by default.
    /// </summary>
    [Theory]
    [InlineData(AdType.RewardedVideo, AdStep.Needed, "")]
    [InlineData(AdType.Interstitial, AdStep.Needed, "Quillmetrics ad_inter_needed")]
    [InlineData(AdType.RewardedVideo, AdStep.TryShow, "Quillmetrics ad_reward_try_show, AppMetrica ad_reward_try_show")]
    [InlineData(AdType.RewardedVideo, AdStep.Show, "")]
    [InlineData(AdType.RewardedVideo, AdStep.FullyWatched, "Firebase af_ad_reward10")]
    [InlineData(AdType.Interstitial, AdStep.DestroyFailed, "Quillmetrics ad_inter_destroy_error")]
    [InlineData(AdType.Banner, AdStep.Loaded, "")]
    [InlineData(
        AdType.Banner, AdStep.ImpressionReceived, "Quillmetrics ad_banner_ilrd, Firebase custom_ad_impression, Firebase ad_impression")]
    public void Each_back_end_hears_of_its_own_steps_of_an_ad(AdType type, AdStep step, string heard)
    {
        Start();
        Hub.MediationAnalyticsService.SendAd(step, new Ad(type));
        Assert.Equal(heard, _events.TakeNames());
    }

    [Fact]
    public void A_type_of_ads_that_the_settings_leave_out_is_reported_to_nobody()
    {
        Orbisk.Settings.AdvertisingSettings.SupportedAdModules = AdType.RewardedVideo;
        Start();
        foreach (var type in (AdType[])[AdType.Interstitial, AdType.RewardedVideo])
            Hub.MediationAnalyticsService.SendAd(AdStep.TryShow, new Ad(type));
        Assert.Equal("Quillmetrics ad_reward_try_show, AppMetrica ad_reward_try_show", _events.TakeNames());
    }

    [Fact]
    public void An_impression_carries_what_the_network_tells_and_counts_once_for_a_network_that_reports_it_itself()
    {
        // With the network "House" an impression gives three lines, two of them from Firebase.
        // With this filter and a name containing "ADMOB", Firebase's `ad_impression` drops out and
        // two lines remain.
        Orbisk.Settings.FirebaseSettings.RevenueFilterEnabled = true;
        Start();
        Hub.MediationAnalyticsService.SendAd(AdStep.ImpressionReceived, new Ad(AdType.Banner) { AdNetworkName = "ADMOB bidding" });
        var lines = _events.Take();
        Assert.Equal("""Quillmetrics ad_banner_ilrd {"med":"MAX","revenue":0.5,"num":2,"creative_id":"c"}""", lines[0]);
        Assert.StartsWith("Firebase custom_ad_impression", Assert.Single(lines[1..]));
    }

    [Fact]
    public void Asking_for_an_ad_again_is_news_only_after_a_while_with_another_answer_or_in_another_level()
    {
        Start();
        Assert.True(IsNews());
        _sdk.Game.Play(10);
        Assert.False(IsNews());
        // 16 seconds after the first request, but 6 after the refused one. As 10 were too few, the
        // refused request cannot have restarted the pause.
        _sdk.Game.Play(6);
        Assert.True(IsNews());
        Assert.True(IsNews(AdActionResultType.NotAvailable));
        Assert.False(IsNews(AdActionResultType.NotAvailable));
        CommonEvents.NotifyLevelStart(1);
        Assert.True(IsNews(AdActionResultType.NotAvailable));

        // Looks for the name within the text instead of comparing the whole, since a level start
        // just before leaves its own events in the collector.
        bool IsNews(AdActionResultType result = AdActionResultType.Success)
        {
            Hub.MediationAnalyticsService.SendAd(AdStep.Needed, new Ad(AdType.Interstitial) { ActionResultType = result });
            return _events.TakeNames().Contains("ad_inter_needed");
        }
    }

    /// <summary>
    /// 4.989 is rounded in both forms, to 4.99 and to 499 rather than 498. 50,000,000 times 100 is
    /// beyond the range of an int, so the amount stops at `int.MaxValue` instead of wrapping to a
    /// wrong number.
    /// </summary>
    [Theory]
    [InlineData(4.989f, "4.99", 499)]
    [InlineData(10, "10.00", 1000)]
    [InlineData(50_000_000, "50000000.00", int.MaxValue)]
    public void A_purchase_reaches_three_back_ends_and_its_receipt_none(float price, string text, int hundredths)
    {
        Start();
        Purchases.LogPurchaseSuccess(
            "shop", "t1", "sku", "gems", "Consumable", "IDR", price, 1, "SECRET", false, "SECRET", "SECRET", "SECRET");
        var sent = $$"""{"placement":"shop","tr_id":"t1","sku":"sku","product":"gems","cur":"IDR","amt_cur":"{{text}}","amt_usd":"1.00"}""";
        var business = $$"""{"currency":"IDR","amount":{{hundredths}},"item_type":"Consumable","item_id":"sku","cart_type":"shop"}""";
        Assert.Equal(
            ["Quillmetrics iap_buy_ok " + sent, "AppMetrica purchase_success " + sent, "GameAnalytics business " + business],
            _events.Take());
        // The exact lines above keep the receipt out of the events; this keeps it out of the log.
        Assert.DoesNotContain(_sdk.Log, static line => line.Contains("SECRET"));
    }

    [Fact]
    public void An_id_is_reported_when_it_is_new_or_has_changed_also_against_the_hash_of_an_earlier_version()
    {
        // Stored before the start, as a hash instead of the id itself. Setting "abc" then counts
        // as unchanged and reports nothing, "f" is new once, and "other" counts as a change.
        Preferences.Set("appsFlyerUserId", SaveUtility.HashOf("abc"));
        Start();
        var ids = Orbisk.ServiceLocator.Resolve<UserInfo>()!;
        ids.SetAppsFlyerID("abc");
        ids.SetFirebaseID("f");
        ids.SetFirebaseID("f");
        ids.SetAppsFlyerID("other");
        Assert.Equal("Quillmetrics sdk_fbs_app_instance_id, Quillmetrics sdk_appsflyer_id_changed", _events.TakeNames());
        Assert.True(Orbisk.UserIdStorage.GetAppsFlyerId(out var id) && id == "other");
    }

    [Fact]
    public void Without_the_module_reports_lead_nowhere()
    {
        Orbisk.Settings.CoreSettings.IsAnalyticsEnabled = false;
        _sdk.Connect<IEventCollector>(_events).Start(Collected.Modules);
        CommonEvents.NotifyLevelStart(1);
        Purchases.LogStoreShow();
        Assert.Equal((true, ""), (Orbisk.IsInitialized, _events.TakeNames()));
    }

    /// <summary>
    /// Settings and preferences that a test needs must be in place before this call. Tests that
    /// look at the events of the start itself connect and start on their own, since this one
    /// discards them.
    /// </summary>
    void Start()
    {
        _sdk.Connect<IEventCollector>(_events).Start(Collected.Modules);
        Settle();
        _events.Take();
    }

    /// <summary>
    /// Waits in real time, for a minute at most, until background work is done, then runs one frame
    /// so that its results reach the collector.
    /// </summary>
    void Settle()
    {
        Assert.True(_sdk.Game.Game.MainThread.AwaitWorkers(TimeSpan.FromMinutes(1)));
        _sdk.Game.Step();
    }

    sealed class Blocks(params string[] names) : IEventFilter
    {
        public bool CanSendEvent(string eventName) => !names.Contains(eventName);

        public IReadOnlyCollection<string> GetBlockedEvents() => names;
    }

    /// <summary>
    /// The defaults reappear in the expected texts: "MAX", 0.5, 2 and "c" in the impression, 10 in
    /// the reward event. Changing one changes those lines.
    /// </summary>
    sealed record Ad(
        AdType AdType, AdActionResultType ActionResultType = AdActionResultType.Success, int ErrorCode = 0, string ErrorMessage = "",
        string MediationName = "MAX", string AdNetworkName = "House", string Placement = "revive", string CreativeId = "c",
        string AdTypeName = "", int RetryCount = 0, int ShowInSessionCount = 2, int ShowInLifetimeCount = 10, string AdUnitId = "unit",
        string AdFormatName = "", string CountryCode = "", double Revenue = 0.5) : IMediationAdActionParams
    {
        /// <summary>
        /// Ignores the counter, so the counts stay those given to the record.
        /// </summary>
        public void SetCounters(AdvertisingShowCounter counter) { }

        public IReadOnlyDictionary<string, object> GetImpressionParameters() => new Dictionary<string, object> { ["revenue"] = Revenue };
    }
}
