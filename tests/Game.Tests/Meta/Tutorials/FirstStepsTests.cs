/*
 * Plays the tutorials of the lobby and the first run as a new player would. A Newcomer launches
 * the app and, within PlayUntil, presses what the arrow points at until a condition holds; then
 * the test looks at the progress, the windows or the list of what was followed. Tests that need a
 * later situation pass Invent as the loaded callback, which writes the number of runs and the
 * tutorial step into the save. The services are looked up through Resolver at each use.
 */
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Tools;

namespace Spindrift.Tests;

public class FirstStepsTests
{
    /// <summary>
    /// Not cached, because every Newcomer launches the app anew and brings other services.
    /// </summary>
    static ILobbyTutorial Tutorial => Resolver.Need<ILobbyTutorial>();

    static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    /// <summary>
    /// The index of the card, as Standing expects it; FindIndex gives -1 if no card has the name.
    /// </summary>
    static int Power => Array.FindIndex(CardsManager.Instance!.configCards, static card => card.cardName == "Power");

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_newcomer_who_presses_only_what_is_pointed_at_learns_cards_and_workshop_and_reaches_the_fourth_run(int seed)
    {
        using var player = new Newcomer(seed: seed);
        // Stops as the fourth run begins. The number before each name counts the runs begun by
        // then, so "1 Cards" was pressed in the lobby after the first run.
        player.PlayUntil(() => player.Runs == 4);
        Assert.Equal(
            "1 Hint, 1 Cards, 1 Power, 1 Upgrade, 1 Close, 1 Home, 1 Play, 2 Workshop, 2 Damage, 2 Home, 2 Play",
            string.Join(", ", player.Followed));
        Assert.Equal(1, Resolver.Need<WorkshopProgress>().TotalLevel);
        Assert.Equal((true, false), (Tutorial.TutorialsCompleted.Value, Tutorial.IsActive));
    }

    [Fact]
    public void A_kill_in_the_middle_of_a_step_leaves_nobody_stuck_and_loses_no_lesson()
    {
        var kills = new Kills();
        // The first player only supplies the situations, up to its third run, and is disposed of
        // before others start from them.
        using (var player = new Newcomer(kills: kills)) player.PlayUntil(() => player.Runs == 3);
        kills.LookAtEach(static (files, _) =>
        {
            using var player = new Newcomer(files);
            // Each new player starts from the files of one kill and has to finish all lessons and
            // get into a run; if it is stuck, PlayUntil fails.
            player.PlayUntil(static () => Tutorial.TutorialsCompleted.Value && LevelManager.Instance is { IsActive: true });
            // Exactly 1: the card's lesson is neither lost nor given twice. The workshop may end
            // up with one purchase more.
            Assert.Equal(1, CardsManager.Instance!.Standing(Power).Level);
            Assert.InRange(Resolver.Need<WorkshopProgress>().TotalLevel, 1, 2);
        });
    }

    [Theory]
    [InlineData(0, "0 Cards, 0 Home, 0 Play")]
    [InlineData(1, "0 Workshop, 0 Home, 0 Play")]
    public void What_the_player_cannot_afford_is_not_pointed_at(int step, string followed)
    {
        // Step 0 is the lesson on cards, step 1 the one on the workshop. Without money the arrow
        // leads to the tab and back home, but never to the upgrade. The names begin with 0 because
        // invented runs do not count as runs since the launch.
        using var player = new Newcomer(loaded: () => Invent(runs: step + 1, step));
        player.PlayUntil(() => player.Runs == 1);
        Assert.Equal(followed, string.Join(", ", player.Followed));
        // The step counts as done even though nothing was bought.
        Assert.Equal(step + 1, Preferences.GetInt(TutorialManager.StepsKey));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(500, true)]
    public void Only_who_has_bought_damage_is_told_to_hit_harder(int coins, bool isTold)
    {
        // The workshop lesson is next, and the coins decide whether Damage can be bought in it: 0
        // is too little, 500 is enough.
        using var player = new Newcomer(loaded: () =>
        {
            Invent(runs: 2, step: 1);
            Variables.SetCurrency(Currency.Coins, coins);
        });
        // Waits for the last station, the play button, since the bubble belongs to the popup that
        // points there.
        player.PlayUntil(static () =>
            Newcomer.PointedAt is { } target && target == BarWindowController.Instance?.MainMenu.Current.TutorialButton);
        Assert.Equal(isTold, Find.First<TutorialPopup>()!.Object.GetBelow<SpeechBubble>(inactive: false) != null);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void What_opens_by_itself_waits_for_the_end_of_the_first_run(int runs, bool opens)
    {
        // With step 2 no lesson is left that could hold the item back, so the number of runs alone
        // decides.
        using var player = new Newcomer(loaded: () => Invent(runs, step: 2));
        var hasOpened = false;
        Resolver.Need<LobbyIdleScenario>().AddIdle(new AsyncScenarioItem(Open) { IsPopupScenario = true });
        player.Game.Play(2);
        Assert.Equal(opens, hasOpened);

        void Open(Action done)
        {
            hasOpened = true;
            done();
        }
    }

    [Fact]
    public void Under_the_cover_only_the_target_takes_a_touch_also_in_a_paused_game_and_the_back_key_does_nothing()
    {
        using var player = new Newcomer(loaded: static () => Invent(runs: 1, step: 0));
        player.PlayUntil(static () => Newcomer.PointedAt != null);
        // The cover and its arrow have to work although the game's time stands still.
        Resolver.Need<ITimeScale>().Set(this, 0);
        player.Game.Play(1);
        BackKey.Press();
        player.Game.Play(1);
        // If the back key had opened or closed anything, other targets would be found here.
        Assert.Equal([BarController.Instance![LobbyTab.Cards].Object], Eyes.Targets().Select(static target => target.Object));
    }

    [Fact]
    public void Where_a_window_is_to_be_closed_the_back_key_does_that()
    {
        using var player = new Newcomer();
        player.PlayUntil(static () => Newcomer.PointedAt is { } target && target == CardInfoWindow.Instance?.CloseButton.Object);
        player.Game.Play(1);
        BackKey.Press();
        player.Game.Play(2);
        // The key has to do both: close the window and count as the awaited press, so that the
        // arrow moves on to Home.
        Assert.Null(OpenPopups.Current.TopWindow);
        Assert.Equal(BarController.Instance![LobbyTab.Home].Object, Newcomer.PointedAt);
    }

    [Theory]
    [InlineData(LobbyTab.Workshop)]
    [InlineData(LobbyTab.Home)]
    public void The_hand_that_recommends_a_button_hides_while_a_locked_tab_says_when_it_opens(LobbyTab page)
    {
        using var player = new Newcomer(loaded: static () => Invent(runs: 2, step: 1));
        player.PlayUntil(() => Find.First<TutorialPopup>() != null && BarWindowController.Instance!.Current == page);
        player.Game.Play(1);
        // Fetched while it shows, because this search skips inactive objects.
        var hand = Find.First<TutorialPopup>()!.Object.GetBelow<Arrow>(inactive: false)!.Object;
        BarController.Instance!.PressBar_GameModes();
        player.Game.Play(0.5f);
        Assert.False(Eyes.SeesAnyOf(hand));
        player.Game.Play(3);
        Assert.True(Eyes.SeesAnyOf(hand));
    }

    [Fact]
    public void Nothing_is_allocated_while_the_lobby_shows_no_tutorial_or_the_hint_waits_for_cash()
    {
        using var player = new Newcomer();
        // Lets the launch settle, so that what is allocated just once does not count.
        player.Game.Play(5);
        Assert.Equal(0, Garbage.Of(() => player.Game.Step(60)));
        player.PlayUntil(() => player.Runs == 1);
        Resolver.Need<ITimeScale>().Set(this, 0);       // hits would bring the cash
        player.Game.Play(2);
        Assert.Equal(0, Garbage.Of(() => player.Game.Step(60)));
        Assert.False(Tutorial.IsActive);
    }

    [Fact]
    public void The_hint_comes_with_the_price_of_the_first_upgrade_and_ends_for_good_with_the_other_upgrade_too()
    {
        using var player = new Newcomer();
        player.PlayUntil(() => player.Runs == 1);
        Resolver.Need<ITimeScale>().Set(this, 0);
        // The first upgrade costs 65, so 64 is just too little. Select is lazy and runs in order,
        // so 64 is tried first.
        Assert.Equal([false, true], ((int[])[64, 65]).Select(ShowsWith));
        Variables.SetCurrency(Currency.Cash, 1000);
        player.Game.Step(2);
        // Buys the other upgrade, not the one that the hint points at.
        Find.First<ControlButtonController>()!.m_buttonUpgradeIncome.m_button.Click();
        // ShowsWith runs before the key is read: even with plenty of cash no hint returns, and the
        // key keeps that for later launches.
        Assert.Equal((false, 1), (ShowsWith(1000), Preferences.GetInt(TutorialManager.BasicKey)));

        bool ShowsWith(int cash)
        {
            Variables.SetCurrency(Currency.Cash, cash);
            player.Game.Step(2);
            return Newcomer.PointedAt != null;
        }
    }

    /// <summary>
    /// The higher of the two numbers wins: 2 over 0 from the old key, and a stored 2 is not lowered
    /// to an old 1.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 2)]
    [InlineData(1, 2, 2)]
    public void The_key_of_older_saves_counts_only_upwards(int old, int stored, int step)
    {
        using var player = new Newcomer();
        Preferences.Set("Tut", old);
        Preferences.Set(TutorialManager.StepsKey, stored);
        Assert.Equal(step, new TutorialManager([]).Step);
    }

    /// <summary>
    /// Step 0 leaves both lessons of the lobby ahead, 1 only the workshop, 2 none.
    /// </summary>
    static void Invent(int runs, int step)
    {
        Variables.SetCommonWorldKeys("W1", "LVL1", runs, save: false);
        Preferences.Set(TutorialManager.StepsKey, step);
    }
}
