using static Spindrift.Tests.TestQuests;

namespace Spindrift.Tests;

public sealed class QuestAnalyticsTests : IEventCollector
{
    readonly List<string> _events = [];

    [Fact]
    public void A_run_reports_the_last_progress_of_each_quest_once_and_none_of_one_that_it_completed()
    {
        using var shop = new TestShop(prepare: (_, app) => app.Connect<IEventCollector>(this));
        Deal("A4", "B2");
        _events.Clear();
        var bus = Resolver.Need<IEventBus>();
        for (var i = 0; i < 9; i++) bus.Send(GameplayEvents.EscapePerformed);
        bus.Send(GameplayEvents.RunFinished);
        bus.Send(GameplayEvents.RunFinished);
        Manager.ClaimQuestReward("A4");
        Manager.ClaimDailyPickup(doubledByAd: true);
        shop.Step();
        Assert.Equal(
        [
            "quest_completed quest_id=A4",
            "quest_progress quest_id=B2 current_value=9 target_value=18 event_type=escape_performed",
            "quest_claimed quest_id=A4 reward=daily_quest_small daily_points=10",
            "free_pickup_claimed doubled_by_ad=True amount=300",
        ], _events);
    }

    void IEventCollector.Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters)
    {
        if (name is not ("quest_completed" or "quest_progress" or "quest_claimed" or "free_pickup_claimed")) return;
        var values = parameters!.Where(static p => p.Value is not double).Select(static p => $"{p.Key}={p.Value}");
        _events.Add($"{name} {string.Join(' ', values)}");
    }

    void IEventCollector.Flush() { }
}
