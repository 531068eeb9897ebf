/*
 * Checks what the game's own trackers tell each outside service. Connected gives an app an
 * EventsFile as its collector, the tests play or notify, and Lines reads the file back as one text
 * per event: service, name and parameters. Most expectations are exact texts, so a change in key
 * order or number format breaks them as well. Lines uses Game.Current and must be called while the
 * test's game still runs.
 */
using System.Text.Json.Nodes;
using Spindrift.Analytics;
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Outside;
using Spindrift.PlayerData;

namespace Spindrift.Tests;

/// <summary>The game's own trackers, read from the file of events.</summary>
public sealed class TrackedTests
{
    [Fact]
    public void A_run_reaches_each_service_in_its_own_words_and_no_hit_reaches_any()
    {
        using var game = TestGame.Start();
        Assert.True(Connected(new SpindriftApp()).BeginAndLoad());
        // The module is not ready yet when the load returns. The events expected below must still
        // arrive once it is.
        Assert.False(Resolver.Need<UniversalAnalyticsModule>().Initialized);
        Home.Play(game);
        game.Play(5);
        // Announces the win directly, so the test need not play the level to its end.
        Resolver.Need<ILevelScenarioEvents>().SendWin("1", score: 0);
        game.Play(0.5f);

        var lines = Lines();
        Assert.Single(lines, """Firebase level_start {"level_name":"1","level":1,"current_gold":0}""");
        Assert.Single(lines, """GameAnalytics progression {"status":"Start","progression01":"level1"}""");
        Assert.Single(lines, """GameAnalytics progression {"status":"Complete","progression01":"level1"}""");
        Assert.Single(lines, """AppsFlyer af_level_achieved {"af_level":"1","af_param_1":"1"}""");
        // The trailing space belongs to the format: an event without parameters leaves nothing
        // after its name.
        Assert.Single(lines, "Firebase tutorial_begin ");
        Assert.DoesNotContain(lines, static line => line.Contains("ball_bounced") || line.Contains("currency_earned"));
        Assert.False(Resolver.Need<UniversalAnalyticsModule>().IsWanted(GameplayEvents.BallBounced));
        Assert.False(File.Exists(FileUtils.GetSandBoxPathToFile(FileEventStorage.DATA_FILE_NAME)));
    }

    [Fact]
    public void A_purchase_counts_once_with_each_service_names_the_gems_that_it_brought_and_leaves_no_receipt()
    {
        using var shop = new TestShop(prepare: static (_, app) => Connected(app));
        shop.Until(static () => Resolver.Need<UniversalAnalyticsModule>().Initialized);
        // The list is filled when the purchase has been answered, so waiting for its first entry
        // waits for the whole purchase.
        var answers = TestShop.Buy("gold_pack_1", "shop");
        shop.Press("Paid");
        shop.Until(() => answers.Count > 0);
        shop.Play(1);

        var lines = Lines();
        // The added space ends the name, so a longer name with the same beginning is not counted.
        foreach (var revenue in (string[])["Quillmetrics iap_buy_ok", "GameAnalytics business", "AppsFlyer af_purchase"])
            Assert.Single(lines, line => line.StartsWith(revenue + " "));
        // The gems are credited to the product that brought them: the placement is the product's
        // id, the value the size of the pack.
        Assert.Contains(
            $$"""{"name":"HAR1","placement":"gold_pack_1","current_value":0,"scene":"","value":{{TestShop.Gems}},""",
            Assert.Single(lines, static line => line.StartsWith("Quillmetrics virtual_currency_earn")));
        Assert.EndsWith(
            "\"item_id\":\"gold_pack_1\"}", Assert.Single(lines, static line => line.StartsWith("GameAnalytics resource")));
        Assert.DoesNotContain(lines, static line => line.Contains("house-receipt"));

        shop.Game.Expect("unknown resource change reason (HAR1)");
        // A change soon after a purchase is put down to that purchase. Only once this gap has
        // passed does the loss of 3 gems count as having an unknown reason.
        shop.Play(BaseResourceTracker.PURCHASE_GAP);
        Resolver.Need<BaseResourcesController>().IncreaseResourceValue(Currency.Gems, -3);
        // The file only grows, so skipping the earlier count leaves just the events of the
        // spending.
        lines = Lines()[lines.Length..];
        Assert.Single(lines, static line => line.Contains("""virtual_currency_spend {"name":"HAR1","placement":"unknown","""));
        // The same change takes two forms: Firebase gets the signed -3, GameAnalytics a "Sink"
        // with the amount 3.
        Assert.Single(lines, """Firebase spend_virtual_currency {"virtual_currency_name":"gold","value":-3}""");
        Assert.Single(lines, static line => line.Contains("""resource {"flow":"Sink","currency":"HAR1","amount":3,"""));
    }

    /// <summary>
    /// The first two links carry the same gift in different forms, the second packing name and code
    /// into one value parted by asterisks; both are reported as just "gift". The third is no valid
    /// link and leads to neither a report nor a log line.
    /// </summary>
    [Theory]
    [InlineData("spindrift://gift?id=SECRET&utm_source=mail", true)]
    [InlineData("spindrift://open?deep_link_value=gift*id*SECRET&utm_source=mail", true)]
    [InlineData("gift ?id=SECRET|%", false)]
    public void A_link_is_reported_with_its_campaign_and_its_code_reaches_no_file_and_no_log(string link, bool isWhole)
    {
        using var game = TestGame.Start();
        // Debug output is switched on so that the log says as much as it can. With a quiet log,
        // the missing code would prove little.
        CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.debug;
        CustomBuildSettings.Instance.writeInDebug = true;
        Assert.True(Connected(new SpindriftApp()).Connect<IAppLinks>(new OpeningLink(link)).BeginAndLoad());
        game.Play(2);

        var lines = Lines();
        Assert.Equal(isWhole, lines.Any(static line => line.Contains("\"deep_link_value\":\"gift\"") && line.Contains("\"mail\"")));
        Assert.Equal(isWhole, game.Log.Any(static line => line.Text.Contains("Deep link data activated")));
        Assert.DoesNotContain(lines.Concat(game.Log.Select(static line => line.Text)), static line => line.Contains("SECRET"));
    }

    /// <summary>
    /// The name told depends on both the event and its result: "Shown" becomes a completion when
    /// skipped but a failure when failed. "Opened" needs no result.
    /// </summary>
    [Theory]
    [InlineData("Ads.Rewarded.Opened", "", "ad_rewarded_start")]
    [InlineData("Ads.Rewarded.Shown", "Skipped", "ad_rewarded_complete")]
    [InlineData("Ads.Interstitial.Shown", "Failed", "ad_interstitial_fail")]
    public void An_ad_is_reported_by_how_it_has_ended(string heard, string result, string told)
    {
        using var game = TestGame.Start();
        Assert.True(Connected(new SpindriftApp()).BeginAndLoad());
        Notify(heard, new() { ["location"] = "revive", ["result"] = result });
        game.Play(1);
        Assert.Single(Lines(), $$"""AppMetrica {{told}} {"placement":"revive","CompletedLevels":"0"}""");
    }

    [Fact]
    public void Trackers_that_count_revenue_by_themselves_round_to_cents_and_keep_receipt_and_keys_to_themselves()
    {
        using var game = TestGame.Start();
        Assert.True(Connected(new SpindriftApp()).BeginAndLoad());
        game.Play(1);
        // A second module beside the app's own, holding only these three trackers. It joins the
        // scene before Init, and the steps afterwards let its events go out.
        var hub = new UniversalAnalyticsModule
        {
            UsedAnalytics =
            [
                new GameAnalyticsTracker(), new PlinthAnalyticsIntegration(),
                new AppsFlyerAnalyticsTracker { initializedElsewhere = true, googlePlayPublicKey = "secret" },
            ],
        };
        game.Add(new SceneObject("Hub") { hub });
        hub.Init();
        // The price has a decimal comma on purpose: "4,99" must become 499 cents for GameAnalytics
        // and 4.99 for PlinthAnalytics. The word searched for at the end sits in both the receipt
        // and the key, so either one leaking would show.
        hub.TrackPurchase(
            new()
            {
                ["realPriceValue"] = "4,99", ["realPriceCurrency"] = "EUR", ["productId"] = "pack", ["transactionId"] = "7",
                ["reciept"] = """{"Payload":"{\"json\":\"secret\",\"signature\":\"secret\"}"}""",
            },
            validated: true);
        game.Step(5);

        var lines = Lines();
        Assert.Single(lines, static line => line.StartsWith("""GameAnalytics business {"currency":"EUR","amount":499,"""));
        Assert.Single(lines, static line => line.StartsWith("""PlinthAnalytics transaction {"transactionId":"7","price":4.99,"""));
        Assert.Single(lines, static line => line.StartsWith("AppsFlyer af_purchase"));
        Assert.DoesNotContain(lines, static line => line.Contains("secret"));
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("token", 1)]
    public void TikTok_hears_of_a_purchase_only_in_a_build_with_its_settings(string token, int times)
    {
        var settings = new TikTokAdsConfig { AndroidAppSecret = token, AndroidTikTokAppId = "1" };
        using var shop = new TestShop(prepare: (_, app) => Connected(app).Connect(settings));
        shop.Play(0.5f);
        TestShop.Buy(ShopProducts.NoAds);
        shop.Press("Paid");
        // Waits for ownership and not for the event, since in one case no event comes. The half
        // second after it gives a report time to be written.
        shop.Until(static () => TestShop.Owns(ShopProducts.NoAds));
        shop.Play(0.5f);
        Assert.Equal(times, Lines().Count(static line => line.StartsWith("TikTok Purchase") && line.Contains("\"quantity\":1")));
    }

    [Fact]
    public void An_item_sends_the_pairs_whose_conditions_hold_with_the_arguments_that_it_finds()
    {
        using var game = TestGame.Start();
        Assert.True(Connected(new SpindriftApp()).BeginAndLoad());
        // Both pairs listen to "seen", but the popup is "Gift", so only the second one's condition
        // holds. Its rules put "Duel" in lower case and leave out the key that the arguments lack.
        var item = new QuillmetricsTrackerItem
        {
            eventNames =
            [
                new("seen", "never") { conditions = [new QuillmetricsTrackerItemUseConditionPopupName("Other")] },
                new("seen", "told")
                {
                    conditions = [new QuillmetricsTrackerItemUseConditionPopupName("Gift")],
                    rules = [new QuillmetricsTrackerItemArgRuleInGameType(), new QuillmetricsTrackerItemArgRuleByKey("absent", "absent")],
                },
            ],
        };
        // A null entry is passed over, and an item listed twice still sends its event only once.
        var tracker = new QuillmetricsTracker { items = [item, null, item] };
        game.Add(new SceneObject("Tracker") { tracker });
        tracker.Initialize();
        tracker.Track("seen", new() { ["popupName"] = "Gift", ["ingame_type"] = "Duel" }, 0);
        game.Step(5);
        Assert.Equal(
            ["""Quillmetrics told {"ingame_type":"duel","level_number":1}"""],
            Lines().Where(static line => line.Contains(" told ") || line.Contains(" never ")));
    }

    /// <summary>
    /// An empty list lets everything pass. An entry with a name alone passes that event with any
    /// arguments; with "p" the arguments must match too, so only level 10 gets through. An entry
    /// without a name passes nothing, which is why level 9 stays out even though its "at" fits.
    /// </summary>
    [Theory]
    [InlineData("[]", "fg7 level_9 level_10")]
    [InlineData("""[{"n":"level"}]""", "level_9 level_10")]
    [InlineData("""[{"n":"level","p":{"at":"10"}},{"p":{"at":"9"}}]""", "level_10")]
    public void The_attribution_service_gets_what_the_parameters_list(string trackOnly, string passed)
    {
        using var game = TestGame.Start();
        var app = Connected(new SpindriftApp()).Connect<IGameParametersCollectionFactory>(new WithAllowList(trackOnly));
        Assert.True(app.BeginAndLoad());
        game.Play(2);
        // The count is taken after the launch has settled, so the launch's own events are cut off.
        var (proxy, before) = (Resolver.Need<IAppsFlyerProxy>(), Lines().Length);
        proxy.SendEvent("fg7");
        proxy.SendEvent("level", new() { ["at"] = "9" });
        proxy.SendEvent("level", new() { ["at"] = "10" });
        // Shortens a line for comparison: AppsFlyer level {"at":"9"} becomes level_9, and an event
        // without parameters just loses its trailing space.
        var names = Lines()[before..].Select(static line => line["AppsFlyer ".Length..].Replace(" {\"at\":\"", "_").TrimEnd('"', '}', ' '));
        Assert.Equal(passed, string.Join(' ', names));
    }

    [Fact]
    public void A_game_s_own_names_count_before_the_studio_s()
    {
        using var game = TestGame.Start();
        // Before Init the id comes back unchanged.
        Assert.Equal("wheel_spin", GameAnalyticsConstants.ProductIdToGAId("wheel_spin"));
        GameAnalyticsConstants.Init(
            productIdToGAId: new Dictionary<string, string> { ["lives_unlim"] = "x" },
            idSubStrs: new Dictionary<string, string> { ["gold_"] = "gold" });
        string[] products = ["wheel_spin", "lives_unlim", "gold_pack_3", "other"];
        // One id for each way to a name: "wheel_spin" is not among the game's names and gets the
        // studio's, "lives_unlim" takes the game's own "x", "gold_pack_3" matches by the part
        // "gold_", and "other" has no match and stays as it is.
        Assert.Equal(["paidSpin", "x", "gold", "other"], products.Select(GameAnalyticsConstants.ProductIdToGAId));
        Assert.Equal("booster", GameAnalyticsConstants.BusinessEvents.GetItemTypeById("buyBooster"));
    }

    static SpindriftApp Connected(SpindriftApp app) =>
        app.Connect<IEventCollector>(new EventsFile()).Connect<IAttribution>(new HouseAttribution());

    static void Notify(string name, Dictionary<string, string> values) =>
        Resolver.Need<IGameEventObserverble>().Notify(name, new GameEventsArgs(name, values));

    /// <summary>
    /// Waits up to a minute for the workers, so that events still being written are not missed.
    /// Parsing and writing the parameters again removes any spacing, which makes exact comparison
    /// possible.
    /// </summary>
    static string[] Lines()
    {
        Assert.True(Game.Current.MainThread.AwaitWorkers(TimeSpan.FromMinutes(1)));
        return
        [
            .. from text in File.ReadAllLines(Path.Combine(Game.Current.Devices.Machine.WritableFolder, EventsFile.Name))
               let line = JsonNode.Parse(text)!
               select $"{line["service"]} {line["name"]} {line["parameters"]?.ToJsonString()}",
        ];
    }

    /// <summary>
    /// Adds the list under "appsflyer" to the parameters as they load; without any JSON nothing is
    /// added.
    /// </summary>
    sealed class WithAllowList(string trackOnly) : IGameParametersCollectionFactory
    {
        public GameParametersCollection Create(string type, JSONNode? json)
        {
            json?.Add("appsflyer", JSON.Parse($$"""{"trackOnly":{{trackOnly}}}""")!);
            return new GameParametersCollection(json);
        }
    }
}
