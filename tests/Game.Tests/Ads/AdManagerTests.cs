/*
 * Drives AdvertisementManager through a whole application that AdsGame starts, with a scripted
 * provider in the place of an ad network. Tests set what the provider will do next, ask for ads by
 * way of the manager or AdsGame.Watch, and let game time pass with Play, Step or Finish before
 * they look. The outcome is read from the events heard, the history in the player's profile and
 * the provider's own list of shows. Manager and History go through the current application, so
 * they are used only after Begun.
 */
using Spindrift.Ads;
using static Spindrift.Tests.AdsGame;

namespace Spindrift.Tests;

public sealed class AdManagerTests
{
    const double Day = TimeSpan.SecondsPerDay;

    [Fact]
    public void A_watched_ad_is_told_step_by_step_and_is_on_the_disk_at_once()
    {
        // Kept outside the game so that the profile file can be read back while the application is
        // still running.
        var files = new MemoryStorage();
        using var ads = new AdsGame(devices: new Devices { Storage = files }).Begun();
        Assert.Equal(AdsResult.Finished, ads.Watch());
        ads.Provider.Next = AdEnding.DisplayFails;
        Manager.ShowAds(Break, null);
        ads.Game.Play(1);
        Manager.LoadBanner("game", BannerSize.Smart, BannerPosition.Bottom);
        ads.Game.Finish();
        // Heard drops arguments that are null, so the lines differ in length: Opened has a
        // location and a network, while Shown adds result, code and description. The failed break
        // brings its own code and text, 7 and Broken.
        Assert.Equal(
            [
                "Ads.Rewarded.TryShow revive", "Ads.Rewarded.Opened revive Script", "Ads.Rewarded.Paid revive",
                "Ads.Rewarded.Closed revive Script", "Ads.Rewarded.Shown revive Script Finished -1 Unknown",
                "Ads.Interstitial.TryShow short_break", "Ads.Interstitial.Shown short_break Script Failed 7 Broken",
                "Ads.Banner.Loaded game", "Ads.Banner.Shown game",
            ],
            ads.Heard("Ads.", "location", "ad_network", "result", "code", "description"));
        // Reads the file and not the live profile, so records that had not been saved by now would
        // be missing.
        var stored = UserProfileModel.FromJson(StrictJson.ReadObject(files.Read(UserProfileProvider.FILE_NAME)!)!);
        Assert.Equal(
            [(Place, AdsType.Rewarded, 0.5f), (Break, AdsType.Interstitial, 0)],
            stored.AdvertismentModels.Select(static ad => (ad.location, ad.type, ad.revenue)));
    }

    [Fact]
    public void Revenue_and_close_touch_only_the_record_of_their_own_show()
    {
        using var ads = new AdsGame(""" "interstitialsForReward": { "showBetterInterstitials": true } """).Begun();
        // Decoys at the same two locations: a payment or a close that looked only for the latest
        // record of a location would land on them.
        AdvertismentModel[] old = [Saw(Place, 500), Saw(Break, 500)];
        ads.Provider.Next = AdEnding.DisplayFails;
        Assert.Equal(AdsResult.Failed, ads.Watch());
        // The failed show has left no record, so this payment and this close belong to none and
        // must change nothing.
        ads.Provider.Pay(isRewarded: true);
        ads.Provider.Close(isRewarded: true);
        Manager.ShowAds(Break, null);
        ads.Game.Play(2);
        // The break before this has earned 0.25. With showBetterInterstitials on, the richer
        // interstitial now serves the rewarded location, which is why the provider lists a second
        // interstitial and the history has 0.75 at the Place.
        ads.Provider.InterstitialPays = 0.75f;
        Assert.Equal(AdsResult.Finished, ads.Watch());

        Assert.All(old, static ad => Assert.Equal((0, ad.ShowTime), (ad.revenue, ad.CloseTime)));
        Assert.Equal(["rewarded", "interstitial", "interstitial"], ads.Provider.Shown);
        Assert.Equal(
            [(Break, 0.25f, 1), (Place, 0.75f, 1)],
            History.Skip(2).Select(static ad => (ad.location, ad.revenue, (int)Math.Round((ad.CloseTime - ad.ShowTime).TotalSeconds))));
    }

    [Fact]
    public void Who_hears_an_answer_may_ask_for_the_next_ad_at_once()
    {
        using var ads = new AdsGame().Begun();
        List<bool> answers = [];
        // The second request is made inside the answer to the first. An ad lasts about a second,
        // so at 1.5 seconds the second is on the screen and the sound must still be off.
        Manager.ShowRewarded(Place, _ => Manager.ShowRewarded("gift", answers.Add));
        ads.Game.Play(1.5f);
        Assert.True(IsSilent);
        ads.Game.Play(2);
        Assert.Equal([true], answers);
        Assert.Equal([Place, "gift"], History.Select(static ad => ad.location));
    }

    /// <summary>
    /// The empty string keeps the blocks of AdsGame, and null loses the document, which leaves no
    /// ads. The rows 4096 and 4097 lie on either side of the test device's memory. A preload of 2
    /// keeps a newcomer out, but a preload_session of 1 lets the interstitial in all the same, so
    /// meeting one of the two is enough.
    /// </summary>
    [Theory]
    [InlineData("", "rewarded interstitial banner")]
    [InlineData(null, "")]
    [InlineData(""" "provider": "Nobody" """, "")]
    [InlineData(""" "enabledFromRAM": 4096 """, "rewarded interstitial banner")]
    [InlineData(""" "enabledFromRAM": 4097 """, "")]
    [InlineData(""" "preload": { "rewarded": 2, "interstitial": 1 } """, "interstitial banner")]
    [InlineData(""" "preload": { "interstitial": 2, "banner": 2 }, "preload_session": { "interstitial": 2 } """, "rewarded")]
    [InlineData(""" "preload": { "interstitial": 2, "banner": 2 }, "preload_session": { "interstitial": 1 } """, "rewarded interstitial")]
    [InlineData(""" "preload_settings": { "waitForLobby": true } """, "")]
    [InlineData(""" "limits": { "rewarded": { "day": "many" }, "interstitial": { "session": [0, 5] } } """, "banner")]
    public void The_document_says_which_ads_a_newcomer_gets(string? blocks, string expected)
    {
        using var ads = new AdsGame(blocks).Begun();
        // A banner shows itself only through its events, so it has to be requested before the
        // frames pass; the other two types can be asked directly.
        Manager.LoadBanner("game", BannerSize.Smart, BannerPosition.Bottom);
        ads.Game.Step(2);
        (string Type, bool IsThere)[] types =
        [
            ("rewarded", Ad().IsAvailable), ("interstitial", Manager.IsInterstitialAdAvailable(Break)),
            ("banner", ads.Heard("Ads.Banner").Count > 0),
        ];
        Assert.Equal(expected, string.Join(' ', types.Where(static type => type.IsThere).Select(static type => type.Type)));
    }

    [Fact]
    public void A_device_that_has_hung_gets_no_ads_for_as_long_as_the_document_blames_them()
    {
        const string Guard = """ "preload_settings": { "disableOnANR": true } """;
        var files = new MemoryStorage();
        // The launches share one storage. A hang without the guard is not held against ads in the
        // second launch; a hang under the guard stops them at once and still does in the fourth.
        // The fifth has no guard in its document, and ads return although the hang was stored.
        Launch("", hangs: true, hasAds: true);
        Launch(Guard, hangs: false, hasAds: true);
        Launch(Guard, hangs: true, hasAds: false);
        Launch(Guard, hangs: false, hasAds: false);
        Launch("", hangs: false, hasAds: true);

        void Launch(string blocks, bool hangs, bool hasAds)
        {
            using var ads = new AdsGame(blocks, new Devices { Storage = files }).Begun();
            if (hangs) Manager.OnPossibleANR();
            var answers = 0;
            Manager.ShowAds(Break, () => answers++);
            ads.Game.Play(2);
            // The callback comes exactly once whether or not an ad was shown, so a caller waiting
            // for it is not left hanging, and the sound is back on.
            Assert.Equal((hasAds, hasAds, 1, false), (Ad().IsAvailable, ads.Provider.Shown.Count == 1, answers, IsSilent));
        }
    }

    [Fact]
    public void Caps_go_by_the_day_since_the_install_and_by_the_session()
    {
        using var ads = new AdsGame(""" "limits": { "interstitial": { "day": [0, 1, 2] }, "rewarded": { "session": 1 } } """).Begun();
        // Days 0, 1 and 2 take their own entries of the list; day 3 is past its end and repeats
        // the last one, 2.
        Assert.Equal([0, 1, 2, 2], [Breaks(), Breaks(Day), Breaks(Day), Breaks(Day)]);
        Assert.Equal(2, Breaks(10 * Day));
        // The clock goes back from day 13 to day 8. The records of day 13 now lie in the future
        // and must not use up this day's cap.
        Assert.Equal(2, Breaks(-5 * Day));

        // The session cap counts rewarded ads over all locations: one at the Place leaves none for
        // "gift" until a new session starts.
        Assert.Equal([AdsResult.Finished, AdsResult.NoAd], [ads.Watch(), ads.Watch("gift")]);
        Resolver.Need<UserProfileSessionInfoController>().StartNewSession();
        Assert.True(Manager.IsRewardedVideoReady("gift"));

        static int Breaks(double after = 0)
        {
            Wind(after);
            var count = 0;
            // The bound of 9 ends the loop if no cap applies, so a broken cap fails the assertion
            // instead of running forever.
            for (; count < 9 && Manager.IsInterstitialAdAvailable(Break); count++) Saw(Break);
            return count;
        }
    }

    [Fact]
    public void An_ad_on_the_screen_outlasts_a_change_of_provider_and_the_old_one_is_heard_no_more()
    {
        using var ads = new AdsGame().Begun();
        var other = new ScriptedProvider();
        Manager.AddProvider("Other", other);
        List<bool> answers = [];
        Manager.ShowRewarded(Place, answers.Add);
        // Switched while the ad is on the screen. The player still gets the answer and the sound,
        // but the old provider's close no longer becomes an event.
        Manager.ActiveProvider = other;
        ads.Game.Play(2);
        Assert.Equal((true, false), (answers.Single(), IsSilent));
        Assert.Empty(ads.Heard("Ads.Rewarded.Closed"));

        ads.Reload(""" "provider": "Other" """);
        Assert.Equal(AdsResult.Finished, ads.Watch());
        Assert.Single(other.Shown);
        Assert.Single(ads.Heard("Ads.Rewarded.Closed"));
    }

    [Fact]
    public void A_flag_that_was_set_goes_into_the_profile_and_holds_against_the_server()
    {
        using var ads = new AdsGame().Begun();
        Manager.IsShowInterstitialAdsAllowed = false;
        Assert.False(AdAudience.Profile.ShowInterstitialAds);
        (AdAudience.Profile.ShowInterstitialAds, AdAudience.Profile.ShowAds) = (true, false);
        var server = new UserProfileServerStatController();
        Resolver.Need<UserProfileController>().AddUserDataController(server);
        server.UpdateStats(new JSONClass());
        ads.Game.Step(2);
        Assert.Equal((false, false), (Manager.IsInterstitialAdAvailable(Break), Ad().IsAvailable));
    }

    [Fact]
    public void The_history_is_counted_without_garbage_and_nobody_asks_the_network_while_nothing_happens()
    {
        using var ads = new AdsGame().Begun();
        for (var i = 0; i < 100; i++) Saw(i % 2 == 0 ? Place : Break, secondsAgo: i - 10);
        // Even i are at the Place, and i was seen i - 10 seconds ago. Those from 10 to 58 fall
        // within the last 49 seconds, which makes 25; i below 10 lies in the future and is left
        // out.
        var query = new AdQuery { NotAt = Manager.InterstitialPlacements, Session = AdAudience.Session, Since = AdQuery.Ago(49) };
        var count = 0;
        Assert.Equal(0, Garbage.Of(() => count = query.Count(History)));
        Assert.Equal(25, count);

        ads.Game.Finish();
        // Taken once everything has settled, so any further question to the provider in five idle
        // seconds shows up as a difference.
        var asked = ads.Provider.Asked;
        ads.Game.Play(5);
        Assert.Equal(asked, ads.Provider.Asked);
    }
}
