/*
 * Plays the daily quest windows as a player would, by pressing named buttons in a running lobby
 * and then comparing currencies, widget text and the top window. Open deals the quests first and
 * opens the window second, so the rows show known ids. Row looks its view up anew at each call,
 * since a reroll changes what the rows show. Rewards are booked at once while the screen catches
 * up over time, so many steps have to play some seconds before they check. The announcement test
 * starts whole games over one shared storage instead.
 */
using Spindrift.LiveOps;
using Spindrift.Lobby;
using Spindrift.Meta;
using static Spindrift.Tests.LobbyShop;
using static Spindrift.Tests.Shown;
using static Spindrift.Tests.TestQuests;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

public sealed class QuestScreenTests
{
    static DailyQuestsWidget Widget => Find.All<DailyQuestsWidget>().Single();

    static QuestView Row(string id) => Find.All<QuestView>().Single(row => row.TemplateId == id);

    /// <summary>
    /// With fewer ids than the day has quests, the rest keep the "drawn{i}" ids that Deal gave
    /// them, so the day's total stays the same.
    /// </summary>
    static DailyQuestsScreen Open(LobbyShop lobby, params string[] quests)
    {
        Deal(quests);
        DailyQuestsWidget.Open();
        return lobby.Await<DailyQuestsScreen>();
    }

    [Fact]
    public void A_quest_is_claimed_in_its_window_its_points_fly_to_the_bar_and_open_a_chest()
    {
        using var lobby = new LobbyShop();
        var screen = Open(lobby, "D2", "A1", "B1", "C3", "E5");
        var (bar, chest) = (Find.All<PointsBar>().Single(), Find.All<ChestView>()[0]);
        chest.OnTap();
        Assert.Equal(["10", "15"], Words(chest.Object));
        Complete("D2");
        Assert.Equal("Ready!", Widget.Status);
        // The claim in the row only opens the completion window; the second claim, in that window,
        // pays.
        Press(Row("D2"), "Claim");
        Press(lobby.Await<DailyQuestsCompleteScreen>(), "Claim");
        // Coins and experience are already booked while the bar still shows 0, because the points
        // are only on their way.
        Assert.Equal((300, 25, 0, "1/5"), (Has(Currency.Coins), Has("exp"), bar.ShownPoints, Widget.Status));
        Assert.Contains("Done", Words(Row("D2").Object));
        // The points land over time: after 0.4 seconds the bar is between 1 and 29, and after 0.5
        // it has the full 30.
        lobby.Shop.Play(0.4f);
        Assert.InRange(bar.ShownPoints, 1, 29);
        lobby.Shop.Play(0.1f);
        Assert.Equal(30, bar.ShownPoints);
        // The content shown by the first tap must be gone before the chest is pressed for its
        // reward.
        lobby.Shop.Until(() => !chest.ShowsContent);

        Press(chest, "Chest");
        Press(lobby.Await<DailyQuestsChestRewardScreen>(), "Claim");
        lobby.Shop.Play(0.5f);
        Assert.Equal((10, screen), (Has(Currency.Keys), OpenPopups.Current.TopWindow));
        Assert.Empty(chest.Object.AllBelow<Icon>(inactive: false));
    }

    [Fact]
    public void A_reroll_is_free_once_then_costs_an_ad_that_was_watched_and_closes_both_windows()
    {
        using var lobby = new LobbyShop();
        var screen = Open(lobby, "A1", "B1", "C3", "D2", "E5");
        Press(Reroll("A1"), "Free");
        lobby.Shop.Play(0.5f);
        Assert.Equal((screen, false), (OpenPopups.Current.TopWindow, Manager.Ids().Contains("A1")));
        // Compares the order too, so the new quest must stand in the same row as in the manager's
        // list.
        Assert.Equal(Manager.Ids(), Find.All<QuestView>().Select(static row => row.TemplateId));

        var window = Reroll("B1");
        Assert.False(window.Object.FindBelow("Free")!.Get<PushButton>()!.IsUsable);
        Press(window, "Ad");
        // An ad that fails leaves the quest in place and the window open, so the same window is
        // pressed again.
        lobby.Ad.Fail();
        Assert.Contains("B1", Manager.Ids());
        Press(window, "Ad");
        lobby.Ad.Complete();
        Assert.Equal(("daily_quest_reroll", false, 1), (lobby.Ad.Placement, Manager.Ids().Contains("B1"), Manager.AdRerollsRemaining));

        // Goes from the card through the details to the reroll window, which leaves two windows
        // above the quests; both must close after a reroll.
        DailyQuestsRerollScreen Reroll(string id)
        {
            Press(Row(id), "Card");
            Press(lobby.Await<DailyQuestsDetailsScreen>(), "Reroll");
            return lobby.Await<DailyQuestsRerollScreen>();
        }
    }

    [Fact]
    public void Go_leads_to_the_calendar_whose_gifts_complete_their_quests_and_come_back_at_midnight()
    {
        using var lobby = new LobbyShop();
        Open(lobby, "E2", "E3");
        Press(Row("E2"), "Go");
        var screen = lobby.Await<DailyQuestsScreen>();
        Press(screen, "Day1");
        Press(screen, "Ok");
        Press(screen, "Double");
        lobby.Ad.Complete();
        // 300 coins come from the calendar's first day and 2 * 150 from the pickup doubled by the
        // ad.
        Assert.Equal((300 + 2 * 150, "2 ready"), (Has(Currency.Coins), Widget.Status));
        Assert.Equal("x......", Days());
        Assert.Contains("11h 59m", Words(screen.Object));

        // The clock is put one second before the reset, and 2.5 seconds of play carry the open
        // window across it.
        DateTimeProvider.Now = NextReset.Midnight.Next.AddSeconds(-1);
        lobby.Shop.Play(2.5f);
        // Nothing is pressed between the two checks, so the 200 coins more come with the change of
        // day, when two quests stood ready.
        Assert.Equal(("x!.....", "0/5", 600 + 2 * 100), (Days(), Widget.Status, Has(Currency.Coins)));
        Press(screen, "ClaimPickup");
        Assert.Equal(950, Has(Currency.Coins));

        // One sign for each day, with claimed tested before ready: "x!....." means that the first
        // is claimed and the second can be.
        static string Days() =>
            string.Concat(Find.All<LoginCalendarDayView>().Select(static d => d.IsClaimed ? 'x' : d.IsReady ? '!' : '.'));
    }

    [Fact]
    public void The_quests_are_announced_once_in_a_week_of_the_calendar_and_only_after_the_first_steps()
    {
        var files = new MemoryStorage();
        // The action runs after the check, so the steps set here count only for the next launch.
        Assert.False(IsAnnounced(then: static () => Resolver.Need<IPrefs>().SetInt(TutorialManager.StepsKey, 2)));
        Assert.True(IsAnnounced(then: static () => { }));
        Assert.False(IsAnnounced(then: static () =>
        {
            // Seven claims, each followed by a day and one second, take the calendar through a
            // week; the launch after that announces again.
            for (var day = 0; day < 7; day++, PassDays(1)) Assert.True(Manager.ClaimLoginCalendar());
        }));
        Assert.True(IsAnnounced(then: static () => { }));

        bool IsAnnounced(Action then)
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            Assert.True(new App.SpindriftApp { ShowsTutorials = true }.BeginAndLoad());
            game.Until(static () => BarWindowController.Instance != null);
            Resolver.Need<LobbyIdleScenario>().Ration = null;       // after a week others would take this lobby's turns
            // Other windows are closed as they come up, so that they can't hold back the
            // announcement, which is left open for the check below.
            for (var frame = 0; frame < 150; frame++)
            {
                game.Finish();
                if (OpenPopups.Current.TopWindow is { } other and not DailyQuestsUnlockedScreen) other.HideWindow();
            }
            var isOpen = IsOpen<DailyQuestsUnlockedScreen>();
            then();
            return isOpen;
        }
    }

    [Fact]
    public void A_start_by_the_reminder_opens_the_quests_in_one_lobby_only()
    {
        using var lobby = new LobbyShop();
        lobby.Shop.Game.Game.Scenes.Load(LobbyContext.Name);
        lobby.Shop.Step();
        Manager.PendingOpenFromNotification = true;
        // The window is awaited before the flag is read, since the left side of the condition runs
        // first. The flag must be used up by then, or the next lobby would open the quests again.
        Assert.False(lobby.Await<DailyQuestsScreen>().ShowsRewards || Manager.PendingOpenFromNotification);
    }

    [Fact]
    public void The_open_window_and_the_button_count_down_without_garbage()
    {
        using var lobby = new LobbyShop();
        Open(lobby, "A1");
        lobby.Shop.Play(5);
        var before = Find.All<TickingClock>().Select(static clock => clock.Text).ToArray();
        Assert.Equal(0, Garbage.Of(() => lobby.Shop.Game.Step(70)));
        // Each clock must show a text that none showed before, which proves that the 70 frames
        // without garbage did update them.
        Assert.All(Find.All<TickingClock>(), clock => Assert.True(clock.Text.StartsWith("11:59:") && !before.Contains(clock.Text)));
    }
}
