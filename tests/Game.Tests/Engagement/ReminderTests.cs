/*
 * Follows the game's reminders from planning to ringing, withdrawal or a tap, also across
 * launches. Most tests build a TestReminders at a chosen hour, leave or return with Look, let time
 * pass in steps, and then read the platform's schedule, where a reminder is known by its
 * IntentData. Two TestReminders built one after the other on the same MemoryStorage act as two
 * launches of one player. The test with the server runs in a TestStudio so that it can count
 * calls, and the one for variables needs no game at all.
 */
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Engagement;
using Spindrift.LiveOps;
using Spindrift.Lobby;
using static Spindrift.Engagement.NotificationsCollection;
using static Spindrift.Tests.TestReminders;

namespace Spindrift.Tests;

public sealed class ReminderTests
{
    /// <summary>
    /// A reminder for one day after leaving is kept out of the night: 2:30 and 9:06 become 10:00,
    /// 22:30 becomes 10:00 on the day after, while 12:00 and 21:30 stay. Where return_1d takes
    /// Tuesday at 10:00, daily_new moves on to 10:15. At 19:54 the evening reminder is left out,
    /// since 20:00 is only 360 seconds away and a reminder needs 600.
    /// </summary>
    [Theory]
    [InlineData(2.5, "Mon 20:00 daily_progress, Tue 10:00 return_1d, Tue 10:15 daily_new, Thu 10:00 return_3d")]
    [InlineData(9.1, "Mon 20:00 daily_progress, Tue 10:00 return_1d, Tue 10:15 daily_new, Thu 10:00 return_3d")]
    [InlineData(12, "Mon 20:00 daily_progress, Tue 10:00 daily_new, Tue 12:00 return_1d, Thu 12:00 return_3d")]
    [InlineData(19.9, "Tue 10:15 daily_new, Tue 19:54 return_1d, Thu 19:54 return_3d")]
    [InlineData(21.5, "Tue 10:15 daily_new, Tue 21:30 return_1d, Thu 21:30 return_3d")]
    [InlineData(22.5, "Tue 10:00 daily_new, Wed 10:00 return_1d, Fri 10:00 return_3d")]
    public void Whoever_leaves_is_reminded_by_day_and_never_twice_in_a_quarter_of_an_hour(double hour, string firstDays)
    {
        using var test = new TestReminders(hour);
        Assert.Null(test.Planned("daily_new"));
        TestQuests.Manager.UnlockedPopupEverShown = true;
        test.Look(false);
        var planned = test.House.Scheduled.OrderBy(static each => each.FireTime).ToList();
        // The added second lets a time just short of the hour, such as 9:59:59, count as 10:00;
        // the 899 seconds below allow the same slack between two neighbours. Hour 21 is included,
        // so the day lasts until 22:00.
        Assert.All(planned, static each => Assert.InRange(each.FireTime.AddSeconds(1).Hour, 10, 21));
        Assert.All(planned.Zip(planned[1..]), static two => Assert.True((two.Second.FireTime - two.First.FireTime).TotalSeconds >= 899));
        // An underscore would betray a raw key, written like daily_new, where the player should
        // read a text.
        Assert.All(planned, static each => Assert.DoesNotContain('_', each.Title + each.Text));

        // The league's follow its rivals.
        Assert.NotEqual(0, planned.RemoveAll(static each => each.IntentData!.StartsWith("lb_", StringComparison.Ordinal)));
        // The list is still in order of time after the league's were removed, so its last four are
        // the latest. The rest must match the row exactly, with nothing extra.
        Assert.Equal(["return_7d", "return_14d", "return_30d", "return_60d"], planned[^4..].Select(static each => each.IntentData));
        Assert.Equal(firstDays, string.Join(", ", planned[..^4].Select(static each =>
            FormattableString.Invariant($"{each.FireTime.AddSeconds(1):ddd HH:mm} {each.IntentData}"))));
    }

    [Fact]
    public void One_that_is_too_soon_is_withdrawn_and_one_without_room_stays_as_it_was()
    {
        using var test = new TestReminders();
        // 600 seconds is the shortest delay accepted. One second less is refused and also takes
        // back the "a" that was already planned.
        Assert.True(Send("a", 600));
        Assert.False(Send("a", 599));
        Assert.Null(test.Planned("a"));

        // The later ones stand first, so that each pass gets past only one.
        foreach (var quarter in (int[])[3, 2, 1, 0]) Assert.True(Send($"q{quarter}", 3600 + 900 * quarter));
        Assert.True(Send("a", 20_000));
        // 3600 is taken by q0, and the next three quarters, 4500, 5400 and 6300, by the others, so
        // the call gives up. Unlike a delay that is too short, this leaves the earlier plan at
        // 20,000 in place.
        Assert.False(Send("a", 3600));
        Assert.Equal(20_000, (test.Planned("a")!.FireTime - test.Clock.GetUtcNow()).TotalSeconds);
        // Starting at 4500, three shifts of 900 get past q1, q2 and q3 to the free place at 7200.
        // From 3600 that place would have taken a fourth shift.
        Assert.True(Send("a", 4500));
        Assert.Equal(7200, Controller.GetNotification("a")!.Delay);

        // Adding and sending are separate steps linked by the id. Sending the same name again
        // replaces the plan; two entries called "a" would make Planned throw.
        static bool Send(string name, long delay) =>
            Manager.SendNotification(Manager.AddNotification(new SerializedPushNotification { Name = name, Delay = delay }).Id);
    }

    [Fact]
    public void It_rings_once_for_a_player_who_is_elsewhere_while_the_game_plays_on_and_not_for_one_who_looks()
    {
        using var test = new TestReminders(hour: 19);
        TestQuests.Manager.UnlockedPopupEverShown = true;
        test.Look(false);
        // Seventy steps of a minute lead from 19:00 past the evening reminder at 20:00. The house
        // is beaten after each step, so a reminder that rang again on later beats would show up as
        // a second banner.
        for (var minute = 0; minute < 70; minute++)
        {
            test.Game.Step(seconds: 60);
            test.Look(false);
        }
        Assert.Equal((string[])["5 quests are still open today."], test.Banners);
        Assert.Equal(test.Banners[0], test.Headline);
        // A beat with nothing due must allocate no memory, because the program's loop calls it
        // over and over.
        Assert.Equal(0, Garbage.Of(() => test.House.Beat(false)));
        test.Look(true);
        Assert.Null(test.Headline);

        // This call takes a delay of 5 seconds, far below the 600 that the manager asks for. The
        // reminder falls due while the player still looks, so it ends as delivered, and leaving
        // afterwards must not raise a second banner.
        var id = LocalNotification.SendNotification(new SerializedPushNotification { Id = 900, Delay = 5 });
        test.Game.Step(seconds: 6);
        test.Look(false);
        test.Look(false);
        Assert.Equal((1, "Delivered"), (test.Banners.Count, LocalNotification.GetSystemStatus(id)));
    }

    [Fact]
    public void The_evening_reminder_counts_down_with_the_claims_and_all_go_with_the_switch()
    {
        using var test = new TestReminders();
        TestQuests.Manager.UnlockedPopupEverShown = true;
        List<string> reported = [];
        DailyQuestTelemetry.OnNotificationScheduled += e => reported.Add(e.type);
        test.Look(false);
        // Leaving, pausing and returning are all occasions to plan again; the reports checked at
        // the end must not multiply with them.
        test.Game.Game.SetPaused(true);
        test.Game.Game.SetPaused(false);
        test.Look(true);
        var open = 5;
        foreach (var id in TestQuests.Manager.Ids())
        {
            // The number is read before it is lowered, so the texts must start with 5, 4, 3, 2 and
            // 1 in turn. "quest" without an s fits the singular too.
            Assert.StartsWith($"{open--} quest", test.Planned("daily_progress")!.Text);
            TestQuests.Complete(id);
            TestQuests.Manager.ClaimQuestReward(id);
        }
        // With the last claim nothing is left to remind of, so the reminder is withdrawn instead
        // of announcing zero quests.
        Assert.Null(test.Planned("daily_progress"));
        Assert.Equal(["daily_new", "daily_progress"], reported);
        Manager.NotificationOn = false;
        Assert.Empty(test.House.Scheduled);
    }

    [Theory]
    [InlineData("daily_progress", true)]
    [InlineData("daily_new", false)]
    public void A_tap_on_the_evening_reminder_opens_the_quests_once(string tapped, bool opens)
    {
        using var test = new TestReminders(tapped: tapped);
        Assert.Equal(tapped, Resolver.Need<ApplicationNotifierService>().PushInfo.IntentData);
        // Only the case that opens can wait for the screen. The other gets the same second of play
        // below, in which a wrongly opened screen would appear. The pending flag must be down in
        // both, or the quests could open again later.
        if (opens) test.Until(LobbyShop.IsOpen<DailyQuestsScreen>);
        test.Game.Play(1);
        Assert.Equal((opens, false), (LobbyShop.IsOpen<DailyQuestsScreen>(), TestQuests.Manager.PendingOpenFromNotification));
    }

    [Fact]
    public void A_reminder_keeps_its_id_and_its_time_over_a_launch()
    {
        var files = new MemoryStorage();
        PlatformNotification sent;
        // The block ends the first game before the second starts on the same files.
        using (var first = new TestReminders(files: files))
        {
            var entry = Manager.AddNotification(new SerializedPushNotification { Name = "mine", Message = "ok", Delay = 6 * 3600 });
            Manager.SendNotification(entry.Id);
            sent = first.Planned("mine")!;
        }
        using var second = new TestReminders(hour: 15, files);
        var again = second.Planned("mine")!;
        Assert.Equal((sent.Id, "OK"), (again.Id, again.Text));
        // Sent at 12:00 with six hours' delay, it is still due at 18:00 after a launch at 15:00. A
        // plan made anew with the full delay would land at 21:00.
        Assert.InRange((again.FireTime - sent.FireTime).TotalSeconds, -1, 1);
        // The expected text breaks off inside the time left, about three hours, so that a few
        // seconds more or less do not matter.
        Assert.Contains("2026-03-02 18:00 (in 0d 0", Controller.GetScheduledReport());
        Assert.Contains($"mine #{sent.Id} system = Scheduled", Controller.GetScheduledReport());
    }

    /// <summary>
    /// Two days away earn nothing, four earn 500 and twenty earn 1500 as a single award. In the row
    /// with leavesBefore, a launch one hour earlier ends before the award is paid, and the next
    /// launch must still pay it.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false)]
    [InlineData(4, 500, false)]
    [InlineData(4, 500, true)]
    [InlineData(20, 1500, false)]
    public void A_player_who_is_back_gets_the_largest_award_once(int days, long coins, bool leavesBefore)
    {
        var files = new MemoryStorage();
        // A first launch leaves the files that later ones measure the absence against.
        new TestReminders(files: files).Dispose();
        if (leavesBefore)
        {
            // Hours run on past a day: with four days, 11 + 96 = 107 is Friday at 11:00, and the
            // launches below follow at 12:00.
            using var brief = new TestReminders(hour: 11 + 24 * days, files);
            Assert.Equal(0, TestShop.Has(Currency.Coins));
        }
        // The second launch uses the same hour and files, so unchanged coins prove that the award
        // is not paid twice. Reminders that fell due during the absence must not ring now either,
        // hence no banners.
        for (var launch = 0; launch < 2; launch++)
        {
            using var test = new TestReminders(hour: 12 + 24 * days, files);
            Uninvited.Welcome();
            if (launch == 0 && coins > 0) test.Until(ClosesAllButTheAward);
            test.Game.Play(1);
            test.Look(false);
            Assert.Equal((coins, 0), (TestShop.Has(Currency.Coins), test.Banners.Count));
        }

        // After some days the league and the pass have news too.
        static bool ClosesAllButTheAward()
        {
            // Hides at most one window per call; Until calls it again until the award is on top.
            var top = OpenPopups.Current.TopWindow;
            if (top is not NewAwardPopup) top?.HideWindow();
            return top is NewAwardPopup;
        }
    }

    /// <summary>
    /// The rows hold text cut off in the middle, a list with wrong types and a time far out of
    /// range, and an object with misshapen entries. Both files get the same text.
    /// </summary>
    [Theory]
    [InlineData("[1,")]
    [InlineData("""[{"id":"77"},3,{"id":2,"arriving_time":"99999999999999"}]""")]
    [InlineData("""{"reminders":[{"time":"x"},[]],"2":7}""")]
    public void Damaged_files_cost_only_what_was_planned(string text)
    {
        var files = new MemoryStorage();
        files.Write(RelevantNotificationsStorage.FileName, text);
        files.Write("house_notifications.json", text);
        using var test = new TestReminders(files: files);
        // Six are expected because the returns after 1, 3, 7, 14, 30 and 60 days are planned
        // afresh.
        Assert.Equal(6, test.House.Scheduled.Count(static each => each.IntentData!.StartsWith("return_", StringComparison.Ordinal)));
    }

    [Fact]
    public void Lives_are_announced_for_when_all_are_back()
    {
        using var test = new TestReminders();
        var resources = Resolver.Need<BaseResourcesController>();
        Resolver.Need<LifeNotificationController>().playerSeesLives = true;
        resources.SetResourceValue("life", 2);
        test.Game.Step(3);
        // The reminder is for the moment the last life is back, an hour and a half away; the range
        // leaves ten seconds for the time already played.
        Assert.InRange((test.Planned("lives_restored")!.FireTime - test.Clock.GetUtcNow()).TotalSeconds, 5390, 5400);
    }

    [Fact]
    public void The_switch_goes_to_the_server_and_another_provider_ends_what_was_planned()
    {
        using var studio = new TestStudio();
        using var game = studio.Start();
        var app = new SpindriftApp { Scene = LobbyContext.Name };
        app.Begin();
        // Waits for the call made at the start as well, so that the second one can only come from
        // the switch.
        studio.Until(game, () => app.Loading.IsFinished && studio.Calls("/mobile/notifications").Count == 1);
        studio.Play(game, 0.2f);
        Manager.NotificationOn = false;
        studio.Until(game, () => studio.Calls("/mobile/notifications").Count == 2);
        Assert.Contains("\"False\"", studio.Calls("/mobile/notifications")[1].Data.ToString());

        var updater = Resolver.Need<ServerNotificationUpdater>();
        updater.ApplySettingsFromServer(JSONNode.Parse("""{"provider":"local","local":true}""")!);
        var mine = Manager.AddNotification(new SerializedPushNotification { Name = "mine", Delay = 3600 });
        Assert.True(Manager.SendNotification(mine.Id));
        updater.ApplySettingsFromServer(JSONNode.Parse("""{"provider":"other"}""")!);
        studio.Play(game, 0.5f);
        // Handing over to another provider clears the arrival planned a moment ago. The count
        // stays at 2, so settings that came from the server are not sent back to it.
        Assert.Equal((false, 2), (Controller.Arrivals.ContainsKey(mine.Id), studio.Calls("/mobile/notifications").Count));
    }

    /// <summary>
    /// A backslash keeps the brace after it as plain text, and one at the very end vanishes. An
    /// unknown name is replaced by the name itself, so {nobody} gives nobody, and a brace that is
    /// never closed reads to the end of the text.
    /// </summary>
    [Theory]
    [InlineData("Hi {who}!", "Hi Ada!")]
    [InlineData(@"\{who} {nobody}\", "{who} nobody")]
    [InlineData("{who", "Ada")]
    public void Variables_take_the_place_of_their_names(string text, string result)
    {
        var controller = new LocalNotificationController();
        controller.SetVariable("who", "Ada");
        Assert.Equal(result, controller.SubstituteVariables(text));
    }
}
