using Spindrift.Dormant;
using Spindrift.LiveOps;
using Spindrift.Lobby;
using static Spindrift.Tests.Season;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

public sealed class SkyRaceTests
{
    const string Start = SkyRaceStartPopup.PopupName, Lost = SkyRaceLostPopup.PopupName, Late = SkyRaceLateRewardPopup.PopupName;

    static readonly (long, long, long)[] s_rewards = [(1500, 15, 10), (1000, 10, 5), (600, 8, 0)];

    static BaseSkyRaceController Race => Resolver.Need<BaseSkyRaceController>();

    static (long Coins, long Keys, long Gems) Purse => (Has(Currency.Coins), Has(Currency.Keys), Gems);

    static int[] Scores => [.. Race.CurPlayersData.Select(static racer => racer.playerScore)];

    static BaseLobbyIcon? Icon => Resolver.Need<LobbyIconContainerManager>().GetIcon(SkyRaceEvent.EventName);

    [Fact]
    public void On_a_saturday_the_whole_game_invites_a_player_and_a_level_won_from_the_board_lifts_the_balloon()
    {
        var files = Player(level: 6);
        using (var monday = Open(files))
        {
            Wind(5.2);
            Saving.Now();
        }

        using var shop = new TestShop(files, scene: LobbyContext.Name);
        Uninvited.Welcome();
        shop.Until(static () =>
        {
            if (Top is { CurrentPopupState: Popup.PopupState.Resumed } other and not SkyRaceStartPopup) other.onCloseButton();
            foreach (var window in Find.All<UIDisplayWindow>()) ((IUIDisplayWindow)window).HideWindow();
            return Top is SkyRaceStartPopup;
        });
        Assert.Equal(DayOfWeek.Saturday, DateTimeProvider.Now.DayOfWeek);
        shop.AwaitPopup<SkyRaceStartPopup>().OnPlayButtonClick();
        var board = shop.AwaitPopup<SkyRaceMainPopup>();
        Assert.Equal(5, board.Board.Views.Count);
        Assert.True(Icon!.Object.ActiveSelf);

        board.OnPlayButtonClick();
        shop.Until(static () => LevelManager.Instance is { IsActive: true });
        var run = LevelManager.Instance!;
        while (run.CurrentRingID < run.Rings.Length) run.HitFirstRing(1e9f, null);
        Tools.RunEnd.Pass(shop.Step);
        Assert.Equal((1, 0), (Race.UserLevelProgress, Race.CurUserData!.PlayerPlace));
    }

    [Fact]
    public void A_race_over_three_days_keeps_its_rivals_and_pays_the_place_in_which_the_player_arrived()
    {
        var files = Racing(wins: 3, thenHours: 25);
        string[] names;
        using (var shop = Lobby(files))
        {
            Assert.Empty(shop.ClosePopups());
            Assert.Equal([8, 5, 4, 3, 3], Scores);
            Assert.Equal(3, Race.CurUserData!.PlayerPlace);     // it had its three first
            names = [.. Race.CurPlayersData.Select(static racer => racer.PlayerName)];
            Assert.Equal(5, names.Distinct().Count());
            WinLevels(4);
            Leave(hours: 24);
        }

        using (var shop = Lobby(files))
        {
            Assert.Empty(shop.ClosePopups());
            Assert.Equal([10, 10, 8, 6, 7], Scores);
            WinLevels(4);
            Leave(hours: 15);
        }

        using var last = Lobby(files);
        Assert.Empty(last.ClosePopups());
        Assert.Equal([10, 10, 10, 10, 10], Scores);
        Assert.Equal([names[0], names[1], "user", names[2], names[3]], Race.SortedCurPlayersData.Select(static racer => racer.PlayerName));

        var before = Purse;
        TakeReward(last);
        Assert.Equal(s_rewards[2], Gained(before));
        var report = Assert.Single(last.All(BaseSinglePlayerEvent.WinEvent));
        Assert.Equal<object?>([10, 1], [report.GetArg("stage"), report.GetArg("prize")]);
        Assert.Equal([Start], last.ClosePopups());
        Assert.Equal((2, 0, false), (Race.skyRaceEvent.SequenceNumber, Race.UserLevelProgress, Race.IsEventAccepted));
    }

    [Fact]
    public void A_rival_waits_at_nine_for_a_player_at_nine_but_not_while_the_device_sleeps()
    {
        using var shop = Lobby(Racing(wins: 9, thenHours: 29.9));
        shop.ClosePopups();
        Pass(shop, hours: 0.1);
        Assert.Equal([9, 6, 5, 3, 9], Scores);

        Pass(shop, hours: 16);
        Assert.Equal([10, 10, 7, 5, 9], Scores);
        WinLevels(1);
        Assert.Equal(2, Race.WinningPlace);
    }

    [Fact]
    public void Without_a_connection_nothing_begins_counts_or_ends()
    {
        using var shop = Lobby(Racing(wins: 2, thenHours: 1));
        shop.ClosePopups();
        SetOnline(false);
        WinLevels(1);
        Pass(shop, hours: 60);
        Assert.Equal([10, 10, 10, 10, 2], Scores);

        SetOnline(true);
        var lost = shop.AwaitPopup<SkyRaceLostPopup>();
        Assert.Contains("2 of 10", Message);
        SetOnline(false);
        lost.OnPlayButtonClick();
        shop.AwaitPopup<NoInternetPopup>();
        Assert.Equal((true, false), (Race.IsActive, Race.IsEventAccepted));
    }

    [Fact]
    public void The_board_moves_on_from_what_it_showed_last_and_floats_without_garbage()
    {
        using var shop = Lobby(Racing(wins: 1, thenHours: 13));
        shop.ClosePopups();
        Look().onCloseButton();
        shop.ClosePopups();
        WinLevels(3);
        shop.ClosePopups();

        Race.OpenEventMainPopup();
        shop.Until(static () => Top is SkyRaceMainPopup { Board.Views.Count: 5 });
        var board = ((SkyRaceMainPopup)Top!).Board;
        Assert.Equal([0, 1, 2, 4, 3], board.Views.Select(static view => view.ShownPlace));
        Assert.Equal([false, false, false, false, true], board.Views.Select(static view => view.IsBehind));
        shop.Until(() => !board.IsAnimating);
        Assert.Equal([0, 2, 3, 4, 1], board.Views.Select(static view => view.ShownPlace));

        shop.Game.Play(2);
        Assert.Equal(0, Enumerable.Range(0, 3).Min(_ => Garbage.Of(() => shop.Game.Step(15))));     // each second has its own text

        SkyRaceMainPopup Look()
        {
            Race.OpenEventMainPopup();
            var popup = shop.AwaitPopup<SkyRaceMainPopup>();
            shop.Until(() => !popup.Board.IsAnimating);
            return popup;
        }
    }

    [Theory]
    [InlineData("taken on the board")]
    [InlineData("run out in the lobby")]
    [InlineData("run out while closed")]
    public void Killed_at_any_moment_of_its_end_a_race_pays_once(string end)
    {
        var files = Racing(wins: 10, thenHours: end == "run out while closed" ? 80 : 1);
        (long, long, long) before;
        using (new TestShop(files.Copy())) before = Purse;

        var kills = new Kills(files);
        using (var shop = Open(kills: kills, with: "SkyRaceFeature"))
        {
            if (end == "taken on the board") TakeReward(shop);
            if (end == "run out in the lobby") Pass(shop, hours: 80);
            shop.ClosePopups();
            Assert.Equal(s_rewards[0], Gained(before));
        }

        kills.LookAtEach((copy, _) =>
        {
            using var shop = Lobby(copy);
            shop.ClosePopups();
            if (Race.WinningPlace != null) TakeReward(shop);
            Assert.Equal(s_rewards[0], Gained(before));
        });
    }

    [Fact]
    public void Three_cycles_of_the_calendar_bring_twelve_races_and_pay_each_win_once()
    {
        using var shop = Lobby(Friday());
        var before = Purse;
        for (var week = 0; week < 12; week++)
        {
            Assert.Equal([Start], shop.ClosePopups());
            Assert.InRange(Race.EventTimer.TimeToStop / 3600, 70, 72);
            var (joins, wins) = (week % 3 != 2, week % 3 == 0);
            if (joins) Race.GrantEventAccess();
            WinLevels(wins ? 10 : 4);

            Pass(shop, hours: 72);
            Assert.Equal(wins ? [Late] : joins ? [Lost] : [], shop.ClosePopups());
            Assert.False(Race.IsActive || Icon!.Object.ActiveSelf);
            Pass(shop, hours: 96);
            Manager.Run(Manager.TryActivateEvents());       // as each return to the lobby does
        }
        Assert.Equal((6000, 60, 40), Gained(before));
    }

    static TestShop Lobby(IStorage files) => Open(files, with: "SkyRaceFeature");

    /// <summary>Files of a player half an hour into the first weekend.</summary>
    static MemoryStorage Friday()
    {
        var files = Player(level: 6);
        using var shop = new TestShop(files);
        DateTimeProvider.Now = DateTimeProvider.Now.Date.AddDays(4).AddHours(16.5);
        Saving.Now();
        return files;
    }

    static MemoryStorage Racing(int wins, double thenHours)
    {
        var files = Friday();
        using var shop = Lobby(files);
        shop.AwaitPopup<SkyRaceStartPopup>().onCloseButton();
        Race.GrantEventAccess();
        WinLevels(wins);
        Leave(thenHours);
        return files;
    }

    static void Leave(double hours)
    {
        Wind(hours / 24);
        Saving.Now();
    }

    static void Pass(TestShop shop, double hours)
    {
        Wind(hours / 24);
        shop.Play(hours < 1 ? 20 : 1.2f);
    }

    static void WinLevels(int count)
    {
        for (var i = 0; i < count; i++) Resolver.Need<IGameEventObserverble>().Notify("WinScenario.win", new GameEventsArgs(Race));
    }

    static void SetOnline(bool isOnline) => ((PlainMachine)Game.Current.Devices.Machine).IsOnline = isOnline;

    static (long, long, long) Gained((long Coins, long Keys, long Gems) before) =>
        (Purse.Coins - before.Coins, Purse.Keys - before.Keys, Purse.Gems - before.Gems);

    /// <summary>As an impatient player does: every button twice, and the back key in between.</summary>
    static void TakeReward(TestShop shop)
    {
        shop.Until(static () => Icon != null);
        Icon!.OnButtonClick();
        var popup = shop.AwaitPopup<SkyRaceMainPopup>();
        foreach (var text in (string[])["Take", "Open", "Claim"])
        {
            shop.Until(() => Shown(text) != null);
            var button = Shown(text)!;
            button.Click();
            button.Click();
            popup.onCloseButton();
            Assert.Same(popup, Top);
        }
        shop.Until(() => popup.IsDestroyed);

        PushButton? Shown(string text) =>
            popup.Object.AllBelow<PushButton>(false).FirstOrDefault(button => button.Text == text && button.Object.Name != "TakeReward");
    }
}
