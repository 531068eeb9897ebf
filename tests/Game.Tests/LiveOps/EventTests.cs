using Spindrift.Dormant;
using Spindrift.LiveOps;
using static Spindrift.Tests.Season;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

/// <summary>Events of the tests' own, under a manager of their own, in the game's lobby.</summary>
public sealed class EventTests
{
    const string Coins200 = "battle_pass_reward_stage_0", Keys5 = "battle_pass_reward_stage_1", Gems10 = "battle_pass_reward_stage_3";

    const string BothOn = """
        "weeksInterval": 0, "events": [{ "name": "second", "end": "9999 00:00:00" }, { "name": "first", "end": "9999 00:00:00" }]
        """;

    [Fact]
    public void Of_a_group_the_first_runs_and_the_second_when_the_first_is_forced_off()
    {
        using var shop = Open();
        Quiet first = new(), second = new();
        var manager = Manage(shop, BothOn, Group(shop, ("first", first), ("second", second)));
        Assert.Equal((true, false), (first.IsReallyActivated, second.IsActive));

        Give(first, 4);
        Give(second, 4);
        Assert.Equal((4, -1), (first.LevelsProgress, second.LevelsProgress));

        manager.Calendar.ForceDeactivateEventInfos = ["first"];
        manager.Run(manager.TryActivateEvents());
        shop.ClosePopups();
        Give(first, 4);
        Assert.Equal((false, -1, 1, true), (first.IsActive, first.LevelsProgress, first.SequenceNumber, second.IsActive));
        Assert.Single(shop.All(SimpleSinglePlayerEvent.StopEvent));
    }

    [Fact]
    public void An_event_of_a_level_begins_one_level_above_it()
    {
        using var shop = Open();
        Quiet early = new();
        var levels = new SinglePlayerManagerLevelsExtension();
        var manager = Manage(shop, """ "levelEvents": [{ "name": "early", "cooldown": 0, "duration": 600, "level": 1 }] """,
            Group(shop, ("early", early)), levels);
        Assert.False(early.IsActive);

        Resolver.Need<SimpleLevelManager>().GetLevel(0).Complete();
        manager.Run(manager.TryActivateEvents());
        shop.Until(() => early.IsReallyActivated);
        Assert.InRange(early.Timer.TimeToStop, 598, 601);
    }

    [Fact]
    public void Reminders_count_from_the_next_start_or_back_from_a_day_after_it()
    {
        using var shop = Open(with: "NotificationsFeature");
        var soon = new Quiet { PushNotifications = [Reminder("begun", 600, periodic: true), Reminder("ending", -3600, periodic: false)] };
        Manage(shop, """ "zeroDay": "2026-01-05 00:00:00", "weeksInterval": 1, "events": [{ "name": "soon", "start": "2 14:00:00" }] """,
            Group(shop, ("soon", soon)));
        var (begun, ending, start) = (soon.PushNotifications[0], soon.PushNotifications[1], DateTimeProvider.Now.Date.AddHours(62));
        Assert.InRange(begun.TimeOut - (start - DateTimeProvider.Now).TotalSeconds, 600, 610);
        Assert.Equal((23 * 3600 - 600, 0), (ending.Delay - begun.Delay, ending.TimeOut));

        static Engagement.NotificationsCollection.SerializedPushNotification Reminder(string name, int delay, bool periodic) =>
            new() { Name = name, Title = "race_title", Message = "race_title", Delay = delay, Periodic = periodic };
    }

    [Fact]
    public void A_chain_rests_between_its_steps_also_over_a_restart_and_begins_again()
    {
        const string Chain = """
            "chain": [{ "name": "one", "cooldown": 0, "duration": 86400 }, { "name": "two", "cooldown": 86400, "duration": 86400 }]
            """;
        var files = new MemoryStorage();
        using (var shop = Open(files))
        {
            var manager = Manage(shop, Chain, Chains());
            Assert.Equal(["one"], Running(manager));
            Wind(1.1);
            shop.ClosePopups();
            Saving.Now();
        }

        using var later = Open(files);
        var again = Manage(later, Chain, Chains());
        Assert.Empty(Running(again));
        foreach (var step in (string[])["two", "one"])
        {
            Wind(1.1);
            later.ClosePopups();
            Assert.Equal([step], Running(again));
        }

        static SinglePlayerEventManagerChainsController Chains() => new() { template = static () => new Quiet() };

        static IEnumerable<string> Running(SinglePlayerEventManager manager) => manager.All.Where(e => e.IsActive).Select(e => e.Name);
    }

    [Fact]
    public void A_target_pays_once_when_the_progress_stands_on_it()
    {
        using var shop = Open();
        var targets = new SinglePlayerEventWithSubTargets { subRewards = [new(Coins200, 2), new(Keys5, 4), new(Gems10, 9)] };
        Manage(shop, BothOn, Group(shop, ("first", targets)));
        targets.winEventPopupName = BattlePassEventRewardPopup.PopupName;

        Give(targets, 4);
        for (var i = 0; i < 2; i++) targets.TryShowProgress();
        Assert.Single(shop.ClosePopups());
        Assert.Equal((0, 5), (Has(Currency.Coins), Has(Currency.Keys)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cascade_carries_over_between_like_stages_and_pays_all_that_it_shows(bool timeRunsOut)
    {
        using var shop = Open();
        var cascade = new Cascade { oneTime = true, winEventPopupName = BattlePassEventRewardPopup.PopupName };
        Manage(shop, BothOn, Group(shop, ("first", cascade)));
        using var bar = new StageProgressObservable(cascade);

        Give(cascade, 13);
        Assert.Equal((1, 3, 10), (cascade.LevelsProgress, bar.Value, bar.MaxValue));
        Give(cascade, 12);
        Assert.Equal((2, 0, 2), (cascade.LevelsProgress, bar.Value, bar.MaxValue));

        if (timeRunsOut) cascade.Timer.EndCountWithTimeout();
        else Give(cascade, 2);
        Assert.Single(shop.ClosePopups());
        Assert.Equal((200, 5, timeRunsOut ? 0 : 10), (Has(Currency.Coins), Has(Currency.Keys), Gems));
        Assert.False(cascade.IsActive || cascade.IsReadyToActivate);
    }

    static void Give(BaseSinglePlayerEvent to, int progress) =>
        Resolver.Need<AbstractGEManager>().getUserDataManager().applayUDModification(to.GetProgressModification(progress));

    static SinglePlayerManagerCalendarExtension Group(TestShop shop, params (string Name, BaseSinglePlayerEvent Event)[] members)
    {
        foreach (var (name, member) in members) shop.Game.Add(new SceneObject(name) { member });
        return new() { eventGroups = [new() { groupPrefPrefix = "test", events = [.. members.Select(static each => each.Event)] }] };
    }

    static SinglePlayerEventManager Manage(TestShop shop, string calendar, params SinglePlayerManagerExtension[] extensions)
    {
        // The calendar is the manager's own, and the extensions look at it as they begin.
        var manager = new SinglePlayerEventManager { extensions = [new Reading($"{{{calendar}}}"), .. extensions] };
        var home = shop.Game.Add(new SceneObject("Events") { manager });
        foreach (var extension in manager.extensions) home.Add(extension);
        manager.Init();
        manager.Run(manager.TryActivateEvents());
        shop.ClosePopups();
        return manager;
    }

    sealed class Reading(string json) : SinglePlayerManagerExtension
    {
        public override void Init(
            SinglePlayerEventManager manager, SinglePlayerEventsCalendar calendar, Action<BaseSinglePlayerEvent, DateTime> activation) =>
            calendar.Read(Block(json));

        public override void TryActivateEvents() { }
    }

    sealed class Quiet : SimpleSinglePlayerEvent
    {
        protected override void ShowProgress(Action callback) => callback();
    }

    sealed class Cascade : CascadeSinglePlayerEvent
    {
        public override GameParametersCollection GetParameters() => Block($$"""
            { "duration": 600, "settings": [
              { "el": [{ "red": 4 }, { "blue": 6 }], "p": "{{Coins200}}" }, { "el": [{ "red": 5 }, { "blue": 5 }], "p": "{{Keys5}}" },
              { "lvl": 2, "p": "{{Gems10}}" } ] }
            """);
    }
}
