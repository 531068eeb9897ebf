/*
 * Checks what the game reports to its analytics services by taking the place of the collector
 * itself. Each test connects this object to the app, and Collect turns every event into one line
 * of service, name and JSON parameters, which the assertions then search. The reward test also
 * connects it as the source of VIP rewards, steered by two flags. xUnit creates the object anew
 * for each test, so the lines never mix.
 */
using Spindrift.App;
using Spindrift.Level;
using Spindrift.PlayerData;
using JsonUtility = Spindrift.PublisherSdk.JsonUtility;

namespace Spindrift.Tests;

public sealed class ReportedTests : IEventCollector, IVipAutoRewards
{
    readonly List<string> _lines = [];
    /// <summary>
    /// _wasGranted stands for a single reward: the first ConsumeGranted takes it.
    /// </summary>
    bool _isVip, _wasGranted;

    bool IVipAutoRewards.Active => _isVip;

    [Fact]
    public void A_run_tells_of_its_start_and_its_rings_and_what_waited_for_Firebase_arrives()
    {
        using var game = TestGame.Start();
        // Logged before the app is built, so it must be held back and then arrive exactly once.
        // Missing parameters are serialized as "null".
        FirebaseProvider.Instance.LogEvent("early");
        Assert.True(new SpindriftApp { Scene = InGameContext.Name }.Connect<IEventCollector>(this).BeginAndLoad());
        // Plays at most 120 seconds. Running out does not fail here but at the assertion on the
        // ring below.
        for (var second = 0; second < 120 && !_lines.Exists(static line => line.Contains("ring_destroyed")); second++) game.Play(1);

        Assert.Single(_lines, "Firebase early null");
        Assert.Single(_lines, static line => line.StartsWith("AppMetrica ReportUserProfile {\"focus_group_id\":"));
        Assert.Single(_lines, static line => line.Contains("""AppMetrica game_start_level {"level_number":1,"level_id":"1","attempt":"""));
        Assert.Contains("""AppMetrica ring_destroyed {"ring":0,"level":1}""", _lines);
    }

    [Fact]
    public void A_reward_that_comes_without_an_ad_is_not_reported_as_one()
    {
        using var game = TestGame.Start();
        Assert.True(new SpindriftApp().Connect<IEventCollector>(this).Connect<IVipAutoRewards>(this).BeginAndLoad());
        var offers = Resolver.Need<IOfferAnalytics>();
        (_isVip, _wasGranted) = (true, true);
        // The one grant is used up by "revive", of which neither start nor completion is told.
        // "more_keys" finds no grant left and counts as a real ad; its level is -1 because no
        // level is being played.
        offers.RewardAdsStarted("revive");
        offers.RewardAdsCompleted("revive");
        offers.RewardAdsCompleted("more_keys");
        Assert.Equal(
            """AppMetrica rw_completed {"days_since_reg":0,"placement":"more_keys","level":-1}""",
            Assert.Single(_lines, static line => line.Contains("rw_")));
    }

    [Fact]
    public void A_switch_of_the_settings_is_reported_when_it_turns()
    {
        using var shop = new TestShop(prepare: (_, app) => app.Connect<IEventCollector>(this));
        var settings = Resolver.Need<GameSettings>();
        (settings.music, settings.sound) = (false, true);
        shop.Until(() => _lines.Exists(static line => line.Contains("settings_click")));
        Assert.Contains(
            """{"setting_type":"music","on_off":"off",""", Assert.Single(_lines, static line => line.Contains("settings_click")));
    }

    [Theory]
    [InlineData("Paid", "iap_buy_ok", "\"tr_id\":")]
    [InlineData("Close", "iap_buy_error", "\"error_text\":\"user cancelled\"")]
    [InlineData("Refused", "iap_buy_error", "\"error_text\":")]
    public void A_purchase_for_money_is_reported_from_the_click_to_its_end(string choice, string end, string detail)
    {
        using var shop = new TestShop(prepare: (_, app) => app.Connect<IEventCollector>(this));
        shop.Play(0.5f);
        TestShop.Buy(ShopProducts.NoAds, "shop");
        shop.Press(choice);
        shop.Until(() => _lines.Exists(line => line.Contains(end)));

        var steps = _lines.FindAll(static line => line.StartsWith("Quillmetrics iap_"));
        // The second word of a line is the event's name, so exactly two steps are allowed: the
        // click and one ending.
        Assert.Equal(["iap_buy", end], steps.Select(static line => line.Split(' ')[1]));
        Assert.Contains(detail, steps[1]);
        // The amount has to begin with 1 to 9, which rules out a price reported as zero.
        Assert.All(steps, static line => Assert.Matches("\"placement\":\"shop\".*\"cur\":\"USD\",\"amt_cur\":\"[1-9]", line));
    }

    void IEventCollector.Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters) =>
        _lines.Add($"{service} {name} {JsonUtility.Serialize(parameters)}");

    void IEventCollector.Flush() { }

    /// <summary>
    /// Returns the old value and clears it in one step, so a grant answers true only once.
    /// </summary>
    bool IVipAutoRewards.ConsumeGranted(string placement) => Interlocked.Exchange(ref _wasGranted, false);

    bool IVipAutoRewards.IsLimited(string placement) => false;
}
