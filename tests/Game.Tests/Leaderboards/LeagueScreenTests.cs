/*
 * Checks the league as a player meets it in the lobby: the button, the table, the booster, the
 * weekly prize and the reminders. Most tests open a LobbyShop, click through its windows and
 * compare what is shown with the state of the league. Await fetches a window once it is there, and
 * the shop's Play and Step let time pass between a click and its effect.
 */
using Spindrift.Engagement;
using Spindrift.Leaderboards;
using Spindrift.Outside;
using Spindrift.Shop;
using static Spindrift.Leaderboards.LeaderboardNotificationController;
using static Spindrift.Tests.LobbyShop;
using static Spindrift.Tests.TestLeague;

namespace Spindrift.Tests;

public sealed class LeagueScreenTests
{
    /// <summary>
    /// Looked up at each use, so it is the button of the lobby that is open now.
    /// </summary>
    static SideButton Widget => Find.First<LeaderboardWidget>()!.Object.Get<SideButton>()!;

    /// <summary>
    /// Picks the league's reminders by their range of ids; one with an id outside it would go
    /// unnoticed here.
    /// </summary>
    static IReadOnlyDictionary<int, DateTime> Reminders => Resolver.Need<LocalNotificationController>().Arrivals
        .Where(static each => each.Key is >= OvertakenId and <= RewardWaitingId).ToDictionary();

    [Fact]
    public void The_button_asks_to_sign_in_and_after_a_refusal_shows_the_place()
    {
        using var lobby = new LobbyShop(prepare: static app => app.Connect<IGameServicesClient>(new HouseGames()));
        Assert.Contains(Loc.Get("lb_join"), Words(Widget.Object));
        Widget.Clicked!();
        // Refusing still counts as having opened the table in this cycle, and the button then
        // shows the place instead of the invitation.
        lobby.Await<PlatformLoginPopup>().OnDecline();
        lobby.Shop.Play(0.5f);
        Assert.DoesNotContain(Loc.Get("lb_join"), Words(Widget.Object));
        Assert.Contains(Words(Widget.Object), static text => text.StartsWith($"#{League.GetPlayerRank()} "));
        // Refusing to sign in still counts as having opened the table in this cycle.
        Assert.True(League.HasOpenedLeaderboardThisCycle);
    }

    [Fact]
    public void Signing_in_leads_to_a_table_whose_real_players_show_no_cards()
    {
        using var lobby = new LobbyShop(prepare: static app => app.Connect<IGameServicesClient>(new HouseGames()));
        Widget.Clicked!();
        lobby.Await<PlatformLoginPopup>().OnYes();
        lobby.Shop.Play(1);
        Find.All<PushButton>().Single(static button => button.Object.Name == "SignIn").Click();
        // Three things must come together: the real entries are there, loading is over and the
        // popup has closed.
        lobby.Shop.Until(static () => League.GetActiveRealEntries() != null && !League.IsLoading && !IsOpen<PlatformLoginPopup>());
        var rows = lobby.Await<LeaderboardScreen>().Object.AllBelow<RankedRow>(inactive: false);
        Assert.Equal(31, rows.Count);
        Assert.All(rows, static row => Assert.Null(row.Pressed));
    }

    [Fact]
    public void The_table_is_centred_on_the_player_and_keeps_its_rows()
    {
        using var lobby = new LobbyShop();
        var opened = 0;
        LeaderboardTelemetry.OnLeaderboardOpened += _ => opened++;
        var screen = Open(lobby).Object;
        var rows = screen.AllBelow<RankedRow>(inactive: true);
        var (own, rival) = (League.GetPlayerEntry()!, League.GetNearestUpperBot()!);
        Assert.Equal((1, 31), (opened, rows.Count));
        // Places start at 1 and rows at 0. The rival just above shows how far ahead he is: 120
        // points against the player's 100 give "+20".
        Assert.Equal($"+{rival.currentRp - own.currentRp}", rows[rival.rank - 1].Lead);
        Assert.Contains(Loc.Format("lb_to_rank", rival.rank), Words(screen));
        var middle = screen.GetBelow<ScrollView>(inactive: false)!.Object.Box!.OnScreen.Centre;
        // The player's row covers the middle of the visible part of the list.
        Assert.True(rows[own.rank - 1].Object.Box!.Contains(middle));
        Assert.Null(rows[own.rank - 1].Pressed);

        // So many points put the player first. The rows must be the same objects as before, only
        // filled anew, and none shows a lead any more.
        League.DebugAddRp(100_000);
        lobby.Shop.Step();
        Assert.Equal(rows, screen.AllBelow<RankedRow>(inactive: true));
        Assert.Contains(Loc.Get("lb_you_are_first"), Words(screen));
        Assert.All(rows, static row => Assert.Equal("", row.Lead));

        rows[4].Pressed!();
        Assert.Contains(rows[4].Standing!.Name, Words(lobby.Await<BotProfilePanel>().Object));
    }

    [Fact]
    public void The_booster_costs_its_gems_and_without_them_a_bubble_says_so()
    {
        using var lobby = new LobbyShop();
        // Brings the gems to exactly 29, whatever the player started with. The booster costs 30,
        // so one is missing; 6 more make 35, which leaves 5.
        TestShop.Give(Currency.Gems, 29 - TestShop.Gems);
        var booster = Button(Open(lobby), "Booster");
        booster.Click();
        var popup = lobby.Await<LeaderboardsBoosterPopup>();
        Button(popup, "Gems").Click();
        lobby.Shop.Play(0.3f);
        Assert.Contains(Loc.Get("not_enough_gems"), Words(popup.Object));
        Assert.False(League.IsBoosterActive);

        TestShop.Give(Currency.Gems, 6);
        Button(popup, "Gems").Click();
        lobby.Shop.Until(static () => !IsOpen<LeaderboardsBoosterPopup>());
        Assert.Equal((true, 5, false), (League.IsBoosterActive, TestShop.Gems, booster.Interactable));
        // The booster lasts an hour, and a second may already have passed.
        Assert.Matches(@"^(60:00|59:\d\d)$", booster.Text);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_finished_ad_gives_the_booster(bool isFinished)
    {
        using var lobby = new LobbyShop();
        LeaderboardsPopupFactory.Show(LeaderboardsPopups.Booster);
        Button(lobby.Await<LeaderboardsBoosterPopup>(), "Ad").Click();
        Assert.Equal(LeaderboardsBoosterPopup.AdPlacement, lobby.Ad.Placement);
        (isFinished ? lobby.Ad.Complete : lobby.Ad.Fail)();
        lobby.Shop.Play(0.6f);
        // An ad that fails gives no booster but leaves the popup open for another try.
        Assert.Equal((isFinished, !isFinished), (League.IsBoosterActive, IsOpen<LeaderboardsBoosterPopup>()));
    }

    [Fact]
    public void A_VIP_without_payouts_left_sees_a_grey_crown_on_the_booster()
    {
        using var lobby = new LobbyShop();
        // The token makes the player a VIP, and the loop below uses up the payouts for this
        // placement, so the button must show the crown and refuse.
        TestShop.Give(PrivilegeProducts.MonthlyToken, 1);
        lobby.Shop.Step();
        while (VipRewardLimits.CanUse(LeaderboardsBoosterPopup.AdPlacement)) VipRewardLimits.Register(LeaderboardsBoosterPopup.AdPlacement);
        LeaderboardsPopupFactory.Show(LeaderboardsPopups.Booster);
        var button = Button(lobby.Await<LeaderboardsBoosterPopup>(), "Ad");
        Assert.Equal((Icons.Vip, false), (button.Icon, button.Interactable));
    }

    [Fact]
    public void A_prize_shows_itself_once_a_visit_and_is_claimed_once()
    {
        // Both lobbies share these files, so the second is a later visit of the same player.
        var files = new MemoryStorage();
        using (var first = new LobbyShop(files))
        {
            Uninvited.Welcome();
            WinTheWeek();
            first.Await<WeeklyResultsPanel>().HideWindow();
            first.Shop.Play(2);
            // Put away unclaimed, the prize doesn't show itself again during this visit, but the
            // button keeps its mark.
            Assert.Equal((false, "!"), (IsOpen<WeeklyResultsPanel>(), Widget.Notice));
        }
        using var lobby = new LobbyShop(files);
        Uninvited.Welcome();
        var gems = TestShop.Gems;
        var claim = Button(lobby.Await<WeeklyResultsPanel>(), "Claim");
        claim.Click();
        // The second click must bring nothing: the gems rise by 100 once.
        claim.Click();
        lobby.Shop.Play(0.5f);
        Assert.Equal((gems + 100, false, ""), (TestShop.Gems, IsOpen<WeeklyResultsPanel>(), Widget.Notice));
    }

    [Theory]
    [InlineData(1, 1, "#1")]
    [InlineData(4, 10, "#4-10")]
    [InlineData(11, -1, "#11+")]
    public void A_range_of_places_is_written_short(int from, int to, string text) =>
        Assert.Equal(text, LeaderboardRewardView.PlacesOf(new() { rankFrom = from, rankTo = to }));

    [Fact]
    public void The_last_day_counts_down_without_garbage()
    {
        using var lobby = new LobbyShop();
        // The clock is moved by whole seconds, so the fraction must fit before.
        lobby.Shop.Until(static () => League.GetPreciseSecondsUntilCycleEnd() % 1 > 0.5);
        // Leaves 7 h 5 min 50 s and the fraction. With 200000.7 s to go, the clock moves by 200000
        // - 25550 = 174450 s and 25550.7 s remain, so the next step doesn't yet reach 49.
        DateTimeProvider.Now = DateTimeProvider.Now.AddSeconds((int)League.GetPreciseSecondsUntilCycleEnd() - 7 * 3600 - 5 * 60 - 50);
        lobby.Shop.Step();
        Assert.Contains("07:05:50", string.Concat(Words(Widget.Object)));
        lobby.Shop.Play(3);
        Assert.Equal(0, Garbage.Of(() => lobby.Shop.Game.Step(130)));
        // The text has changed during the measured frames, so the count of zero includes rewriting
        // the time.
        Assert.DoesNotContain("07:05:47", string.Concat(Words(Widget.Object)));
    }

    [Fact]
    public void Reminders_are_planned_on_three_days_of_a_week_and_no_more()
    {
        using var lobby = new LobbyShop();
        var settings = Resolver.Need<GameSettings>();
        Pass(3);       // Thursday: a whole week lies ahead
        lobby.Shop.Play(0.1f);
        League.ApplyBotsDrift();
        Replan();
        Assert.False(Reminders.ContainsKey(CycleEndingId));

        // The day is still the same; the points alone bring about the reminder that was missing
        // above.
        League.DebugAddRp(100_000);
        for (var day = 0; day < 3; day++, Pass(1))
        {
            Replan();
            // Planning twice in a row must lead to the same times.
            Replan();
            var end = DateTimeProvider.Now.AddSeconds(League.GetSecondsUntilCycleEnd()).Date;
            // Both are at ten in the morning, on the day before the end and on the day of the end:
            // midnight less 14 hours, and midnight plus 10.
            Assert.Equal((end.AddHours(-14), end.AddHours(10)), (Reminders[CycleEndingId], Reminders[RewardWaitingId]));
        }
        // Three days after Thursday, on Sunday, nothing is planned any more.
        Replan();
        Assert.Empty(Reminders);

        void Replan()
        {
            // Switching notifications off must clear the reminders, and switching them on plans
            // them from the present state.
            settings.NotificationOn = false;
            Assert.Empty(Reminders);
            settings.NotificationOn = true;
        }
    }

    static LeaderboardScreen Open(LobbyShop lobby)
    {
        Widget.Clicked!();
        return lobby.Await<LeaderboardScreen>();
    }

    /// <summary>
    /// Finds a button by the name of its object, not by its text; Single throws if there is none or
    /// more than one.
    /// </summary>
    static PushButton Button(UIDisplayWindow window, string name) =>
        window.Object.AllBelow<PushButton>(inactive: false).Single(button => button.Object.Name == name);
}
