/*
 * Checks the lobby's Modes tab: when it unlocks, which rows it lists, what they and the tab's
 * badge show, and which window each row opens. After builds a lobby with a given number of runs
 * and presses the tab, and Rows then reads the rows that are on. Changes to runs, tickets or ads
 * reach the labels only as the game plays on, so the tests let some time pass before they look
 * again.
 */
using Spindrift.Dormant;
using Spindrift.Lobby;
using Spindrift.Modes;
using static Spindrift.Tests.LobbyShop;

namespace Spindrift.Tests;

public sealed class GameModesTests
{
    static TabButton Tab => BarController.Instance![LobbyTab.Modes];

    /// <summary>
    /// Empty when the popup isn't open, which is how a locked tab yields no modes instead of an
    /// error.
    /// </summary>
    static GameModeRow[] Rows => [.. Find.First<GameModesPopup>()?.Rows.Where(static row => row.IsOn) ?? []];

    [Theory]
    [InlineData(7, "")]
    [InlineData(8, "Duel")]
    [InlineData(14, "Duel Infinite")]
    [InlineData(30, "Duel Infinite Dungeon TimeAttack")]
    public void The_tab_opens_with_its_first_mode_and_lists_them_as_they_came(int runs, string modes)
    {
        using var lobby = After(runs);
        Assert.Equal((modes == "", modes == "" ? "" : Badge.Dot), (Tab.IsLocked, Tab.Notice));
        // Sorted by place in the scene, so that the order on the screen is compared and not that
        // of the list.
        var fromTop = Rows.OrderBy(static row => row.Object.SiblingIndex);
        // The type name gives the mode: DuelModeRow becomes Duel.
        Assert.Equal(modes, string.Join(' ', fromTop.Select(static row => row.GetType().Name.Replace("ModeRow", ""))));
        // The tab opens at 8 runs, so at 7 the hint speaks of one more.
        if (modes == "") Assert.Equal(Loc.Format("tab_runs_left", 1), Tab.Object.Get<HintBubble>()!.Text);
    }

    [Fact]
    public void A_row_follows_the_free_run_the_best_and_the_tickets_and_the_tab_its_rows()
    {
        // With no ad ready, the dot can only come from the free run, and it must go out once that
        // is used.
        using var lobby = After(runs: 14, hasAds: false);
        var (row, mode) = (Rows[1], Resolver.Need<InfiniteManager>());
        Assert.Equal((false, Badge.Dot), (row.ticketsCounter.IsOn, Tab.Notice));
        Assert.Contains(Loc.Format("inf_day_best", "—"), Words(row.Object));

        mode.Progress.ConsumeAttempt();
        mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 41);
        lobby.Shop.Play(0.6f);
        Assert.Equal((true, GameModeRow.noTicketsColor, ""), (row.ticketsCounter.IsOn, row.ticketsCounter.Color, Tab.Notice));
        Assert.Contains(Loc.Format("inf_day_best", 41), Words(row.Object));

        TestShop.Give("infTicket", 2);
        lobby.Shop.Play(0.6f);
        Assert.Equal(("2", Palette.Lamp), (row.ticketsCounter.Text, row.ticketsCounter.Color));

        // With the popup closed no row is there to refresh the tab, so the dot has to come from
        // the tab's own watch on the ad.
        GameModesPopup.Close();
        lobby.Shop.Play(1);
        lobby.IsAdReady = true;
        lobby.Shop.Play(0.1f);
        Assert.Equal(Badge.Dot, Tab.Notice);
    }

    [Theory]
    [InlineData(0, "DuelWindow")]
    [InlineData(1, "InfiniteWindow")]
    [InlineData(2, "DungeonMapWindow")]
    [InlineData(3, "TimeAttackWindow")]
    public void Each_row_opens_the_window_of_its_mode(int row, string window)
    {
        using var lobby = After(runs: 30);
        Rows[row].actionButton.Click();
        lobby.Shop.Until(() => Find.All<UIDisplayWindow>().Any(open => open.isVisible && open.GetType().Name == window));
    }

    [Fact]
    public void Without_the_map_the_row_is_that_of_the_staged_dungeon()
    {
        // Leaves out the map's feature alone, so that the dungeon's row falls back to the staged
        // mode.
        var features = App.FeatureList.All().Where(static feature => feature.GetType().Name != "DungeonMapFeature");
        using var shop = new TestShop(scene: "modes", features: features);
        shop.Play(1);
        var row = Rows.OfType<DungeonModeRow>().Single();
        Assert.Contains(Loc.Format("dng_week_points", 0), Words(row.Object));
        Assert.True(row.Mode.IsFreeEntry);
        row.actionButton.Click();
        shop.Until(IsOpen<DungeonWindow>);
    }

    [Fact]
    public void A_chip_says_what_its_source_says()
    {
        using var game = TestGame.Start();
        var chip = new ModeStatChip { source = new Label { Text = "7" }, label = new Label() };
        game.Add(new SceneObject("Chip") { chip });
        game.Step();
        Assert.Equal("7", chip.label.Text);
    }

    /// <summary>On the Modes tab, as far as that opens.</summary>
    static LobbyShop After(int runs, bool hasAds = true)
    {
        var lobby = new LobbyShop { IsAdReady = hasAds };
        // The runs must be set before the tab is pressed, since they decide whether it opens.
        Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL", runs, save: false);
        Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.Lobby);
        BarController.Instance!.PressBar_GameModes();
        lobby.Shop.Play(0.6f);
        return lobby;
    }
}
