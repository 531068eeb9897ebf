/*
 * Tests the rules by which InterstitialAdsManager decides whether a break may come now, with which
 * pause, mode or popup. Start puts the keys of a test into the "interstitials" block of the
 * document and begins a whole application. The past is then invented with Saw, WinLevel and Wind
 * rather than played, and Policy is asked for its answer; the tests of actual shows run its
 * coroutines through Await. Policy reads the current clock and profile, so the order of these
 * calls decides the result.
 */
using Spindrift.Ads;
using static Spindrift.Tests.AdsGame;

namespace Spindrift.Tests;

public sealed class InterstitialPolicyTests
{
    const double Day = TimeSpan.SecondsPerDay;

    static InterstitialAdsManager Policy => Resolver.Need<InterstitialAdsManager>();

    /// <summary>
    /// Without keys the pause after a break lies between 19 and 21 seconds, while a rewarded ad
    /// still blocks after 1500. An ad dated a day ahead is ignored. A pause after the start holds
    /// however old the last ad is. With dynamicTimeout the first entry, 30, applies after one
    /// break, and a rewarded ad a second ago no longer counts.
    /// </summary>
    [Theory]
    [InlineData("", Break, 19, false)]
    [InlineData("", Break, 21, true)]
    [InlineData("", Place, 1500, false)]
    [InlineData("", Place, -Day, true)]
    [InlineData(""", "pauseAfterRewarded": 60""", Place, 61, true)]
    [InlineData(""", "pauseAfterAppStart": 600""", Break, 900, false)]
    [InlineData(""", "dynamicTimeout": [30, 60]""", Break, 29, false)]
    [InlineData(""", "dynamicTimeout": [30, 60]""", Break, 31, true)]
    [InlineData(""", "dynamicTimeout": [30, 60]""", Place, 1, true)]
    public void A_break_keeps_its_distance_from_the_ads_of_this_session(string keys, string location, double ago, bool isAvailable)
    {
        using var ads = Start(keys);
        // A break just now, but of another session: it must not hold back any of the rows.
        Saw(Break, inSession: false);
        Saw(location, ago);
        Assert.Equal(isAvailable, Policy.IsInterstitialAvailable);
    }

    [Fact]
    public void The_pause_grows_with_each_break_and_counts_from_the_close()
    {
        using var ads = Start(""", "dynamicTimeout": [30, 60]""");
        // The calls run from left to right and each After adds a break: none gives 0, one gives
        // 30, two give 60, and a third repeats the last entry.
        Assert.Equal([0, 30, 60, 60], [Policy.GetCurrentDynamicTimeout(), After(), After(), After()]);
        Assert.True(Policy.IsInterstitialAvailable);
        // The break was shown 100 seconds ago but now closed 59 seconds ago, one short of the 60,
        // so the pause is measured from the close.
        History[^1].CloseTime = AdQuery.Ago(59);
        Assert.False(Policy.IsInterstitialAvailable);

        static int After()
        {
            Saw(Break, 100);
            return Policy.GetCurrentDynamicTimeout();
        }
    }

    [Theory]
    [InlineData(AdEnding.Watched)]
    [InlineData(AdEnding.Silence)]
    public void After_a_show_only_a_forced_one_comes_until_the_pause_is_over(AdEnding ending)
    {
        // The "tolobby" entry does not take effect: the history has the general location for
        // ToLobby and "duel_win" only for Forced.
        using var ads = Start(""", "locations": { "Forced": "duel_win", "tolobby": "nowhere" }""");
        var told = "";
        Policy.ReadyToShowInterstitialEvent += () => told += "ready";
        ads.Provider.Next = ending;
        Assert.True(ads.Await(Policy.TryShowInterstitial(InterstitialType.ToLobby, () => told += "shown "), seconds: 6));
        // Refused during the pause, and its callback is not called either, as "refused" is absent
        // from the text compared below.
        Assert.False(ads.Await(Policy.TryShowInterstitial(InterstitialType.ToLobby, () => told += "refused ")));
        Assert.True(ads.Await(Policy.TryShowInterstitial(InterstitialType.Forced)));
        ads.Game.Play(20);
        Assert.Equal(("shown ready", true), (told, Policy.IsInterstitialAvailable));
        Assert.Equal([Break, "duel_win"], History.Select(static ad => ad.location));
    }

    /// <summary>
    /// FirstInSession asks once for two breaks, always asks each time. In the last row the ad is
    /// lost while the popup is up: that show fails, and the second attempt brings no popup because
    /// nothing is loaded.
    /// </summary>
    [Theory]
    [InlineData("FirstInSession", true, 1, 2)]
    [InlineData("always", true, 2, 2)]
    [InlineData("always", false, 1, 0)]
    public void A_popup_comes_first_where_the_document_asks_for_one(string mode, bool staysLoaded, int popups, int breaks)
    {
        using var ads = Start($""", "askBeforeShowing": "{mode}" """);
        for (var i = 0; i < 2; i++)
        {
            var show = Policy.ShowInterstitial(InterstitialType.InGame);
            CoroutineRunner.ImmortalInstance!.Run(show);
            ads.Game.Play(2);
            if (Find.First<AdBreakPopup>() != null)
            {
                // No new record yet, so the popup really stands before the break.
                Assert.Equal(i, History.Count);
                (ads.Provider.HasFill, popups) = (staysLoaded, popups - 1);
                // Closing the popup with the back key does not cancel the break; it goes on if an
                // ad is still loaded.
                BackKey.Press();
            }
            Assert.Equal(staysLoaded, ads.Await(show));
        }
        Assert.Equal((0, breaks), (popups, History.Count));
    }

    [Fact]
    public void Free_play_comes_from_its_day_on_until_a_session_has_outlasted_it()
    {
        using var ads = Start(""", "freePlayPerDay": 10, "freePlayFromDay": 2""");
        // Day 1 is too early and day 2 is free. After 590 seconds the same session is within the
        // 10 minutes, after about 611 it is not. A new session on that day gets nothing more; the
        // next day is free again.
        Assert.Equal(
            [false, true, true, false, false, true], [Free(Day), Free(Day), Free(590, false), Free(20, false), Free(60), Free(Day)]);

        static bool Free(double after, bool isNewSession = true)
        {
            Wind(after);
            if (isNewSession) Resolver.Need<UserProfileSessionInfoController>().StartNewSession();
            return !Policy.IsInterstitialAvailable;
        }
    }

    [Fact]
    public void Only_the_latest_day_that_has_come_overrides_a_number()
    {
        using var ads = Start(""", "overridesFromDay": { "7": { "pauseAfterRewarded": 5 }, "3": { "minLvlForInGame": 5 }, "x": {} }""");
        // The waits add up to days 2, 3 and 8. On day 8 only the entry "7" applies, so the level
        // from "3" falls back to 14: entries are not combined. The key "x" is no day and is passed
        // over.
        Assert.Equal([(14, 86400), (5, 86400), (14, 5)], [After(2), After(1), After(5)]);

        static (int, float) After(int days)
        {
            Wind(days * Day);
            return (Policy.MinLvlForInGame, Policy.PauseAfterRewarded);
        }
    }

    [Fact]
    public void Who_has_watched_rewarded_ads_since_the_last_win_gets_other_modes()
    {
        using var ads = Start(
            """, "toLobbyMode": "evenWin", "modeOverrides": { "toLobbyMode": "none", "condition": { "startLevel": 1 } }""");
        Saw(Place, 100);
        // A rewarded ad has been watched, but no level is won yet, so the condition's startLevel
        // is not met.
        Assert.Equal(InterstitialShowMode.EvenWin, Policy.ToLobbyMode);
        WinLevel();
        // With no level records there is no last win to count from, and the earlier rewarded ad is
        // enough.
        AdAudience.Profile.LevelModels.Clear();
        Assert.Equal(InterstitialShowMode.None, Policy.ToLobbyMode);
        // The win was 50 seconds ago, and the later loss does not count as one. The rewarded ad of
        // 100 seconds ago is now too old and the break at 20 is of the wrong kind; only a rewarded
        // ad at 20 switches the mode.
        AdAudience.Profile.LevelModels.AddRange([new() { IsWin = true, EndTime = AdQuery.Ago(50) }, new() { EndTime = AdQuery.Ago(5) }]);
        Saw(Break, 20);
        Assert.Equal(InterstitialShowMode.EvenWin, Policy.ToLobbyMode);
        Saw(Place, 20);
        Assert.Equal(InterstitialShowMode.None, Policy.ToLobbyMode);
    }

    /// <summary>
    /// The keys follow "location" in the same object, so anything but an empty string has to begin
    /// with a comma.
    /// </summary>
    static AdsGame Start(string keys) => new AdsGame($$""" "interstitials": { "location": "{{Break}}" {{keys}} } """).Begun();
}
