/*
 * Checks the rules that decide whether a location may show an ad, and what a watch does
 * afterwards. Each test builds an AdsGame, often with a piece of settings document or extra
 * validators, calls Begun, and then arranges past ads with Saw, the clock with Wind, or the
 * provider's fill and connection. It reads the outcome from the ad's availability, the validator's
 * status or the result of a watch. Status may be held until ReValidate, so tests that change the
 * past or the clock by hand call it, reload the document or let the game step.
 */
using Spindrift.Ads;
using System.Reflection;
using Spindrift.Dormant;
using static Spindrift.Tests.AdsGame;

namespace Spindrift.Tests;

public sealed class AdLocationTests
{
    const double Day = TimeSpan.SecondsPerDay;

    [Fact]
    public void The_document_and_the_code_know_the_same_places()
    {
        using var ads = new AdsGame().Begun();
        var locations = Resolver.Need<AdLocationProvider>().Validators.Select(static validator => validator.Location).ToList();
        // Both sides are sorted because only the set of names matters, not the order in which
        // document and code list them.
        Assert.Equal(locations.Order(), AdAudience.Document.Data["validation"].GetKeys().Order());
        Assert.All(locations, static location => Assert.Equal((location, true), (Ad(location).Location, Ad(location).GetReady())));
        // Gathers the constants of AdPlacements, and those elsewhere in its assembly whose name
        // ends in AdPlacement. IsLiteral leaves only constants, which can be read without an
        // instance. A new constant thus fails here until it is a location or an interstitial
        // placement.
        var named = from type in typeof(AdPlacements).Assembly.GetTypes()
                    from name in type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static)
                    where name.IsLiteral && (type == typeof(AdPlacements) || name.Name.EndsWith("AdPlacement", StringComparison.Ordinal))
                    select (string?)name.GetValue(null);
        Assert.All(named, place => Assert.Contains(place, locations.Concat(Manager.InterstitialPlacements)));
        Assert.Equal(Manager.InterstitialPlacements, Resolver.Need<InterstitialAdsManager>().AllInterstitialLocations.ToHashSet());
        // A missing, empty or unknown name gets the very ad of "default", not null and not a new
        // one.
        Assert.All([null, "", "nowhere"], static (string? name) => Assert.Same(Ad("default"), Resolver.Need<IAdProvider>().GetAd(name)));
    }

    [Fact]
    public void The_lobby_pays_three_times_a_day_wherever_the_clock_has_been()
    {
        using var ads = new AdsGame().Begun();
        // The elements run from left to right and share one history. Three watches use up the day,
        // an hour later none is left, and five days on there are three again. With the clock set
        // back two days the watches of the other rounds must not block it.
        Assert.Equal([3, 0, 3, 3], [Watched(0), Watched(3600), Watched(5 * Day), Watched(-2 * Day)]);

        int Watched(double after)
        {
            Wind(after);
            Ad("lobby_reward").ReValidate();
            // Tries four times, so a result of 3 also proves that the fourth was refused.
            return Enumerable.Range(0, 4).Count(_ => ads.Watch("lobby_reward") == AdsResult.Finished);
        }
    }

    /// <summary>
    /// The revive ads lie 20 and 50 seconds back and one a day ahead, and only the first belongs to
    /// this session. A limit of 2 in 60 seconds is therefore reached, while in 30 seconds only one
    /// counts. That row would fail if the ad from the future or the one at "gift" were counted too.
    /// </summary>
    [Theory]
    [InlineData("""{ "currentLvl": 2 }""", nameof(CurrentLvlAdsValidator))]
    [InlineData("""{ "currentLvl": 1, "usageCountInSession": 2 }""", null)]
    [InlineData("""{ "secondsFromInstall": 600 }""", nameof(TimeFromInstallAdsValidator))]
    [InlineData("""{ "usageCountInSession": 1 }""", nameof(UsageCountInSessionAdsValidator))]
    [InlineData("""{ "intervalInSecond": 60, "limitInInterval": 2 }""", nameof(LastUsageAdsValidator))]
    [InlineData("""{ "intervalInSecond": 30, "limitInInterval": 2 }""", null)]
    [InlineData("""{ "maxVisitCountInSession": 1 }""", nameof(VisitInSessionAdsValidator))]
    [InlineData("""{ "maxVisitCountInSession": 2 }""", null)]
    [InlineData("""{ "visitIntervalInSecond": 60, "maxVisitCountInInterval": 2 }""", nameof(VisitCountInTimeAdsValidator))]
    [InlineData("""{ "visitIntervalInSecond": 30, "maxVisitCountInInterval": 2 }""", null)]
    public void An_entry_of_the_document_tightens_its_location(string entry, string? refusing)
    {
        using var ads = new AdsGame().Begun();
        foreach (var isVisit in new[] { false, true })
        {
            Saw(Place, 20, isVisit: isVisit);
            Saw(Place, 50, inSession: false, isVisit);
            Saw(Place, -Day, inSession: false, isVisit);
            Saw("gift", 1, isVisit: isVisit);
        }
        // The entry is loaded after the history is in place, so the location is judged on it at
        // once.
        ads.Reload($$""" "validation": { "revive": {{entry}} } """);
        Assert.Equal((refusing, refusing is null), (Validator().FailingRule?.GetType().Name, Ad().IsAvailable));
        // A refusal is reported exactly once, with the location and the type of the rule that
        // refused.
        if (refusing != null) Assert.Single(ads.Heard("noAdReason", "location", "reason"), $"noAdReason revive Ads.{refusing}");
    }

    /// <summary>
    /// Of the four ads the one at "store_gem" belongs to no listed location. One day holds two of
    /// the others, since the ad exactly a day old falls outside, so amount 2 limits and amount 3
    /// does not. Two days hold all three. With an interval of 600 as well, only the ad from 60
    /// seconds ago counts, which is below 2. No run is entered here, so perInGame does not limit.
    /// </summary>
    [Theory]
    [InlineData(""" "fromDay": 1 """, "interval")]
    [InlineData(""" "intervalDays": 1, "amount": 2 """, "interval")]
    [InlineData(""" "intervalDays": 1, "amount": 3 """, null)]
    [InlineData(""" "intervalDays": 2, "amount": 3 """, "interval")]
    [InlineData(""" "intervalDays": 2, "interval": 600, "amount": 2 """, null)]
    [InlineData(""" "interval": 600 """, "interval")]
    [InlineData(""" "interval": 600, "afterLevel": 1 """, null)]
    [InlineData(""" "interval": 600, "untilLevel": 0 """, null)]
    [InlineData(""" "perInGame": 1 """, null)]
    public void A_limiter_counts_the_ads_of_its_locations(string keys, string? reason)
    {
        // The name must match the key under "limiters" in the document, for that is where the rule
        // finds its numbers.
        var limiter = new LimiterAdsValidator { limiterName = "both", strictLimit = false };
        using var ads = new AdsGame(
            $$""" "limiters": { "both": { "locations": ["revive", "gift"], {{keys}} } } """,
            install: locations => locations.ValidatorOf(Place).Add(limiter)).Begun();
        AdAudience.Profile.LevelModels.Add(new() { StartTime = AdQuery.Ago(900) });
        foreach (var (location, ago) in new[] { (Place, Day), ("gift", 3600), (Place, 60), ("store_gem", 5) }) Saw(location, ago);
        Ad().ReValidate();
        Assert.Equal(reason is null ? AdValidationResult.Valid : AdValidationResult.Limited, Validator().Status);
        Assert.Equal($"init: True. limitType: {reason}", limiter.DebugNotValidReason);
    }

    [Fact]
    public void A_limiter_of_a_run_counts_from_its_start()
    {
        using var ads = new AdsGame(""" "limiters": { "revive": { "locations": ["revive"], "perInGame": 1 } } """).Begun();
        // This ad comes before the run and does not count against it, so one more can be watched
        // in the run and only the next is refused.
        Saw(Place, 5);
        Resolver.Need<IInGameEntry>().EnterInGame("-1");
        ads.Game.Until(static () => LevelManager.Instance is { GameTime: > 0 });
        Assert.Equal([AdsResult.Finished, AdsResult.NoAd], [ads.Watch(), ads.Watch()]);
        Assert.Contains("limitType: ingame", Ad().DebugLogValidation());
    }

    [Theory]
    [InlineData("load")]
    [InlineData("level")]
    [InlineData("install")]
    [InlineData("interval")]
    [InlineData("net")]
    [InlineData("break")]
    public void Who_waits_is_told_when_the_ad_comes(string waitsFor)
    {
        // Three of the cases wait for a rule of the document. The others leave the entry empty and
        // are held back by the provider or by an interstitial below.
        var entry = waitsFor switch
        {
            "level" => """ "currentLvl": 2 """,
            "install" => """ "secondsFromInstall": 10 """,
            "interval" => """ "intervalInSecond": 5, "limitInInterval": 1 """,
            _ => "",
        };
        using var ads = new AdsGame($$""" "validation": { "revive": { {{entry}} } } """).Begun();
        Validator().Add(new InternetReachabilityAdsValidator());
        (ads.Provider.HasFill, ads.Provider.IsOnline) = (waitsFor != "load", waitsFor != "net");
        // One watch fills the limit of 1 in 5 seconds, so the location has to wait until that
        // watch is old enough.
        if (waitsFor == "interval") ads.Watch();
        if (waitsFor == "break") Manager.ShowAds(Break, null);
        ads.Game.Play(0.2f);
        Assert.False(Ad().GetReady());

        List<bool> told = [];
        // Subscribed only once the ad is known to be unavailable, so the list holds just the
        // changes that follow.
        Ad().AvailabilityChangedEvent += () => told.Add(Ad().IsAvailable);
        if (waitsFor == "load") ads.Provider.Fill();
        if (waitsFor == "level") WinLevel();
        ads.Provider.IsOnline = true;
        // Longer than the 10 seconds from install and the 5 second interval. Whoever waits must
        // hear of it once, with the ad already available, and not be told again.
        ads.Game.Play(12);
        Assert.Equal([true], told);
    }

    /// <summary>
    /// A purchase an hour old blocks the ad, one of eight days ago does not, and neither does one
    /// dated a day ahead. The product "tip" is passed over only while the location's own flag is
    /// true; listing it in the document is not enough.
    /// </summary>
    [Theory]
    [InlineData("coins", 3600, true, false)]
    [InlineData("coins", 8 * Day, true, true)]
    [InlineData("coins", -Day, true, true)]
    [InlineData("tip", 3600, true, true)]
    [InlineData("tip", 3600, false, false)]
    public void A_recent_buyer_is_spared(string product, double ago, bool ignores, bool hasAd)
    {
        using var ads = new AdsGame($$"""
            "ignoredPurchaseProducts": ["tip"], "validation": { "revive": { "ignoreSpecifiedPurchases": {{(ignores ? "true" : "false")}} } }
            """).Begun();
        Validator().Add(new LastPurchaseAdsValidator());
        AdAudience.Profile.AddLocalPurchase(new() { Product = product, Date = AdQuery.Ago(ago) });
        AdAudience.Profile.SaveUserProfile();
        ads.Game.Step();
        ads.Game.Finish();
        Assert.Equal(hasAd, Ad().IsAvailable);
    }

    [Fact]
    public void A_location_may_wait_for_its_second_set_up_and_one_without_an_entry_has_no_ads()
    {
        // Both rounds use the same storage, so the second game finds the visit of the first. Each
        // game is disposed at the end of its round, before the next one starts.
        var files = new MemoryStorage();
        foreach (var hasAd in new[] { false, true })
        {
            using var ads = new AdsGame(devices: new Devices { Storage = files }, install: static locations =>
            {
                locations.ValidatorOf(Place).Add(new IsNotFirstVisitAdsValidator());
                // Gets a validator but no entry in the document, so the location keeps its own
                // name and yet has no ad in either round.
                locations.ValidatorOf("unlisted");
            }).Begun();
            Assert.Equal((hasAd, "unlisted", false), (Ad().IsAvailable, Ad("unlisted").Location, Ad("unlisted").IsAvailable));
        }
    }

    [Fact]
    public void Only_a_finished_watch_is_a_visit_and_runs_the_actions_that_still_live()
    {
        using var ads = new AdsGame().Begun();
        Counting lasting = new(), gone = new();
        foreach (var action in new[] { lasting, gone }) Resolver.Need<IAdProvider>().RegisterWatchCompleteAction(Place, action);
        // A watch that ends in NoAd or Skipped runs no action and leaves no visit, even though a
        // visit is asked for.
        Assert.Equal(AdsResult.NoAd, ads.Await(Ad().Watch(addVisitModel: true, null))!.result);
        ads.Provider.Next = AdEnding.ClosedEarly;
        Assert.Equal(AdsResult.Skipped, ads.Watch());
        Assert.Equal(AdsResult.NoAd, ads.Await(Ad().Watch(addVisitModel: true, null))!.result);
        // Runs both actions but records no visit. After gone is destroyed the next watch runs only
        // lasting, and the one at "gift" runs neither, which gives 2 and 1.
        ads.Watch(addVisitModel: false);
        gone.Destroy();
        ads.Watch();
        ads.Watch("gift");
        Assert.Equal((2, 1), (lasting.Runs, gone.Runs));
        Assert.Equal([Place, "gift"], AdAudience.Profile.AdvertisementVisitModel.Select(static visit => visit.location));
    }

    [Fact]
    public void A_feature_s_rule_makes_the_ad_of_its_location()
    {
        var rule = new Switching();
        using var ads = new AdsGame(install: locations => locations.Add(rule)).Begun();
        ads.Provider.IsOnline = false;
        ads.Game.Step(2);
        Assert.IsType<ConditionalAd>(Ad());
        Assert.True(Ad().IsAvailable);
        // The switch alone changes nothing: the ad keeps its last result until ReValidate, and
        // only then asks the ad that needs the net.
        rule.IsPlain = false;
        Assert.True(Ad().IsAvailable);
        Ad().ReValidate();
        Assert.False(Ad().IsAvailable);
        ads.Provider.IsOnline = true;
        ads.Game.Step(2);
        Assert.Equal(AdsResult.Finished, ads.Watch());
        // Two ads stand behind the location, but one watch must be recorded once.
        Assert.Single(AdAudience.Profile.AdvertisementVisitModel);
        // Once the game has begun, adding a further rule throws.
        Assert.Throws<InvalidOperationException>(() => Resolver.Need<AdLocationProvider>().Add(new Switching()));
    }

    sealed class Counting : IWatchCompleteAction
    {
        public event Action<IWatchCompleteAction>? DestroyEvent;

        public int Runs { get; private set; }

        public void Destroy() => DestroyEvent?.Invoke(this);

        public IEnumerator Do()
        {
            // Waits once before counting, so a run counts only if the coroutine is carried on
            // after its first step and not merely started.
            yield return null;
            Runs++;
        }
    }

    /// <summary>Its other ad needs the net.</summary>
    sealed class Switching : AbstractAdLocationProviderRule
    {
        public bool IsPlain = true;

        public override IEnumerator Init() => Validator().Init();

        /// <summary>
        /// Both ads share one validator and one result callback, and the second adds the internet
        /// check. The lambda reads IsPlain when it is called, so a test can switch the ad after it
        /// has been made.
        /// </summary>
        public override IAd GetAd(
            AdvertisementManager manager, Action<AdShowResult, bool> watchResult,
            IEnumerable<IValueObservable<AdValidationResult>> commonValidators) => new ConditionalAd(
                new SimpleAd(manager, Validator(), watchResult),
                new SimpleAd(manager, new CompositeAdValidator(Validator(), [new InternetValidator()]), watchResult), () => IsPlain);
    }
}
