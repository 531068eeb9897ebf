/*
 * Checks the windows that stop a run: the card offers, the question whether to revive, and the
 * question whether to leave. Each test starts its own LevelPlay, brings up a window, answers or
 * closes it, and then looks at the run. AssertReleased is the common last check that no window is
 * left and time runs at scale 1 again. The last test plays a run to its end and on into the main
 * menu.
 */
using Spindrift.Ads;
using Spindrift.Meta;

namespace Spindrift.Tests;

public class LevelWindowTests
{
    [Fact]
    public void A_lost_run_goes_on_for_an_ad()
    {
        using var level = new LevelPlay();
        level.HasAds = false;
        level.Lose();
        // With no ad to show, the press opens nothing and reports nothing, which is why Told holds
        // only two starts after three presses.
        level.Press("Revive");
        Assert.False(level.IsAdShown);
        level.HasAds = true;
        level.Press("Revive");
        // While the ad is open, the window behind it must not take an answer.
        level.Press("Give up");
        Assert.False(level.Run.IsRunFinished);
        level.EndAd(isWatched: false);
        // An ad that was broken off costs no revive: the count stays at 3 and falls to 2 only
        // after the watched one.
        Assert.Equal(3, level.Offers.ReviveCount);

        level.Press("Revive");
        level.EndAd(isWatched: true);
        level.AssertReleased();
        Assert.True(level.Run.IsActive);
        Assert.Equal(2, level.Offers.ReviveCount);
        Assert.Equal(["started revive", "started revive", "completed revive"], level.Told);
    }

    [Fact]
    public void A_finger_that_still_buys_upgrades_neither_gives_up_nor_revives()
    {
        using var level = new LevelPlay();
        // Lifts the lower edge of the HUD by the height of a banner, which brings the upgrade
        // buttons closer to the window's buttons.
        Find.First<BannerManager>()!.m_hudRoot!.OffsetMin = new(0, BannerManager.FALLBACK_BANNER_HEIGHT);
        level.Lose();
        // The places are measured during a first loss, because the buttons must be on the screen
        // for that. The second loss taps the same pixels.
        var revive = level.Button("Revive").Object.Box!.OnScreen.Centre;
        var giveUp = level.Button("Give up").Object.Box!.OnScreen;
        var hud = ControlButtonController.Instance!;
        // Give up must begin no lower than the upper edge of both upgrade buttons, so the two
        // don't overlap.
        foreach (var upgrade in new[] { hud.DamageButton, hud.IncomeButton })
            Assert.True(giveUp.Y >= upgrade.Object.Box!.OnScreen.Top);
        level.Press("Revive");
        level.EndAd(isWatched: true);
        level.AssertReleased();

        level.Run.DestroyPlayer("crush");
        // The taps start before the window is there and go on for about 0.55 s after it has
        // opened. Neither they nor the tap on Revive right after may count.
        level.Tap(giveUp.Centre, 1.3f);     // the window opens after 0.75 s
        level.Tap(revive);
        Assert.Equal((false, false), (level.Run.IsRunFinished, level.IsAdShown));
        // After half a second without a touch, the same tap on Revive is taken.
        level.Play(0.5f);
        level.Tap(revive);
        Assert.True(level.IsAdShown);
    }

    [Fact]
    public void Later_revives_may_cost_gems()
    {
        using var level = new LevelPlay();
        OrbiskConfigSystem.Instance!.ReviveUseGems = true;
        // A revive costs 10 gems here, so 19 pay for one and leave 9, too few for another.
        level.Variables.SetCurrency(Currency.Gems, 19);
        level.Lose();
        level.Press("Revive");
        level.EndAd(isWatched: true);
        level.AssertReleased();

        level.Lose();
        var gems = level.Button("Revive");
        // Two clicks with no frame between them must be paid once: 19 becomes 9, not a second
        // deduction, and the revive count goes from 2 to 1.
        gems.Click();
        gems.Click();
        level.AssertReleased();
        Assert.Equal(9, level.Variables.GetCurrency(Currency.Gems));
        Assert.Equal(1, level.Offers.ReviveCount);
        Assert.True(level.Run.IsActive);

        level.Lose();
        Assert.False(level.Button("Revive").IsUsable);
        level.Press("Give up");
        level.AssertReleased();
        Assert.True(level.Run.IsRunFinished);
    }

    [Fact]
    public void A_card_that_is_due_when_the_ball_is_lost_comes_before_the_question()
    {
        using var level = new LevelPlay("Power");
        level.LevelUp();
        // Asks for the revive window while the cards are still open; it has to wait behind them.
        Resolver.Need<IGlobalStatesController>().ShowBehaviourWindows(BehaviourWindows.Revive);
        level.Play(1);
        Assert.IsType<UpgradeOffersWindow>(level.Top);
        level.Run.DestroyPlayer("crush");
        level.Cards[0].PressButton();
        level.Play(1);
        Assert.IsType<ReviveWindow>(level.Top);
        level.Press("Revive");
        level.EndAd(isWatched: true);
        Assert.True(level.Run.IsActive);
        // The card chosen after the ball was lost is still owned once the run goes on.
        Assert.Single(level.Offers.GetOwnedCards());
    }

    [Fact]
    public void The_playtest_log_tells_level_and_rarity_of_each_card_offered()
    {
        using var level = new LevelPlay("Power", "Income");
        var log = new StringWriter();
        // The log must be open before the cards are dealt, or the offer would not be written to
        // it.
        InfinitePlaytestLog.Open(log);
        level.LevelUp();
        // Two cards are owned, so exactly two are offered, in either order. Each is written as
        // name, level 0, rarity in capitals and "new".
        Assert.Matches(@"""cards"":""(Power|Income):0:[A-Z]+:new\|(Power|Income):0:[A-Z]+:new""", log.ToString());
    }

    [Theory]
    [InlineData("Yes", true)]
    [InlineData("No", false)]
    public void Leaving_ends_the_run_only_when_the_player_agrees(string answer, bool leaves)
    {
        using var level = new LevelPlay();
        // Opened directly, without a button, since only the two answers matter here.
        BehaviourMenuWindows.Show<EndRoundWindow>();
        level.Play(0.5f);
        Assert.Equal(0, Time.Scale);
        level.Press(answer);
        level.AssertReleased();
        Assert.Equal(leaves, level.Run.IsRunFinished);
        Assert.Equal(!leaves, level.Run.IsActive);
    }

    [Theory]
    [InlineData(nameof(UpgradeOffersWindow), false)]
    [InlineData(nameof(UpgradeOffersWindow), true)]
    [InlineData(nameof(EndRoundWindow), false)]
    [InlineData(nameof(EndRoundWindow), true)]
    [InlineData(nameof(ReviveWindow), false)]
    [InlineData(nameof(ReviveWindow), true)]
    public void Whatever_closes_a_window_nothing_stays_behind(string window, bool byScene)
    {
        using var level = new LevelPlay("Power");
        if (window == nameof(UpgradeOffersWindow)) level.LevelUp();
        else if (window == nameof(ReviveWindow)) level.Lose();
        else BehaviourMenuWindows.Show<EndRoundWindow>();
        level.Play(0.5f);
        Assert.Equal(0, Time.Scale);
        if (byScene)
        {
            level.LoadNextScene();
            level.AssertReleased();
            return;
        }

        // The back key is taken by all three windows but means something different in each: the
        // revive question gives up, the leave question lets the run go on, and the card offers
        // stay open.
        Assert.True(BackKey.Press());
        if (window == nameof(UpgradeOffersWindow))
        {
            level.Play(0.5f);
            Assert.Equal(0, Time.Scale);        // a card still waits to be chosen
            Find.First<UpgradeOffersWindow>()!.CloseWindow();
        }
        level.AssertReleased();
        // Of the three, only the revive window ends the run when it is closed by the back key.
        Assert.Equal(window == nameof(ReviveWindow), level.Run.IsRunFinished);
        if (window != nameof(UpgradeOffersWindow)) return;
        // The counters show what changes, and the bar reaches the next level.
        var hud = ControlButtonController.Instance!;
        var before = hud.DamageButton.m_button.Value;
        hud.AddDamageBoost();
        level.Play(2);
        Assert.NotEqual(before, hud.DamageButton.m_button.Value);
        level.LevelUp();
    }

    [Fact]
    public void A_run_ends_in_what_it_has_brought_and_leads_to_the_next_chapter()
    {
        using var level = new LevelPlay("Power");
        level.LevelUp();
        level.Cards[0].PressButton();
        level.AssertReleased();
        while (level.Run.CurrentRingID < level.Run.Rings.Length) level.Run.HitFirstRing(1e9f, null);
        level.Play(2);
        // One card was picked, so the first row of the ability statistics is shown and the second
        // is hidden.
        Assert.True(GameStats.Instance!.m_abilitiesStats[0].Object.Active);
        Assert.False(GameStats.Instance.m_abilitiesStats[1].Object.Active);
        // The end of the run is passed through frame by frame; only then is the lobby there to be
        // asked for its stage.
        Tools.RunEnd.Pass(() => level.Step());
        level.Play(1);
        Assert.Equal(1, Lobby.BarWindowController.Instance!.MainMenu.CurrentStage);
    }
}
