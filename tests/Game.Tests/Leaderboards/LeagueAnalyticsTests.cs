/*
 * Listens in as the game's event collector and checks which league events a week sends, and in
 * which order. The test plays with the sender off, then on, wins the week and claims the prize.
 */
using Spindrift.Leaderboards;
using static Spindrift.Tests.TestLeague;

namespace Spindrift.Tests;

public sealed class LeagueAnalyticsTests : IEventCollector
{
    readonly List<(string Name, IReadOnlyDictionary<string, object>? Parameters)> _events = [];

    [Fact]
    public void A_week_is_reported_once_and_in_its_order_and_nothing_while_the_sender_is_off()
    {
        using var game = new TestShop(prepare: (_, app) => app.Connect<IEventCollector>(this));
        // The id is read before the week turns, since the prize belongs to the week that was won.
        var (sender, id) = (Resolver.Need<LeaderboardAnalyticsSender>(), League.ActiveCycleId);
        _events.Clear();
        sender.Enabled = false;
        Run(0);
        sender.Enabled = true;
        League.ActivateBooster("manual");
        Run(0);
        WinTheWeek();
        Claim();
        Assert.Equal(
            [
                "score_booster_used", "rp_earned", "leaderboard_cycle_finished", "week_reward_available", "leaderboard_cycle_started",
                "week_reward_claimed",
            ],
            _events.Select(static sent => sent.Name));
        Assert.Equal(id + "_rank1", _events[^1].Parameters!["reward_id"]);
    }

    void IEventCollector.Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters)
    {
        // Keeps only events that carry one of these two keys; an event without parameters is
        // dropped.
        if (parameters?.Keys.Any(static key => key is "cycle_id" or "multiplier") == true) _events.Add((name, parameters));
    }

    void IEventCollector.Flush() { }
}
