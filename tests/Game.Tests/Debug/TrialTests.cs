/*
 * Tries out the helper components that developers put into a scene: key and button cheats, timers,
 * touch statistics and a lightning line. Two tests run the whole game through DevelopersGame
 * because they need its currencies or a level, while the other two add bare components to an empty
 * TestGame. Each feeds in keys, steps or touches and then compares the totals.
 */
using Spindrift.DebugTools;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class TrialTests
{
    [Fact]
    public void The_bench_answers_to_keys_and_buttons()
    {
        using var dev = new DevelopersGame("trials");
        var variables = Resolver.Need<IGlobalVariables>();
        // Keys start from zero so that an absolute 1 can be expected below, while coins and gems
        // are compared with what the player had before.
        variables.SetCurrency(Currency.Keys, 0);
        var (coins, gems) = (variables.GetCurrency(Currency.Coins), variables.GetCurrency(Currency.Gems));
        Find.First<TestAnything>()!.m_setLevelNumber = 8;
        // One character is typed per frame, so the two a's in a row arrive as separate inputs.
        foreach (var key in "raaRpol")
        {
            dev.Input.Typed = $"{key}";
            dev.Game.Step();
        }
        Assert.Equal((coins + 40000, gems + 10), (variables.GetCurrency(Currency.Coins), variables.GetCurrency(Currency.Gems)));
        Assert.Equal((1, 7), (variables.GetCurrency(Currency.Keys), variables.GetCampaignRunsCount()));

        var factor = Find.First<ExpMultiplierTest>()!;
        for (var i = 0; i < 20; i++) factor.buttonPlus.Click();
        Assert.Equal("10", factor.textValue.Text);
    }

    [Fact]
    public void Timers_and_counters_go_by_the_time_of_the_game()
    {
        using var game = TestGame.Start();
        var (label, minutes) = (new Label(), new EventPerMinuteCounter());
        game.Add(new SceneObject("Timers", Box.Of(100, 100)) { label, new GameTimer(), new TimerSec(), minutes });
        minutes.RegisterEvent();
        // 1257 steps of 0.1 s make 125.7 s, hence the label 2:05 and twelve log lines, one for
        // each full ten seconds. The first event fell in minute one and the other two in minute
        // three, so the second minute has 0 and the third 2. The average is 3 events over 2 whole
        // minutes, 1.5.
        game.Step(1257, 0.1f);
        minutes.RegisterEvent();
        minutes.RegisterEvent();
        Assert.Equal(("2:05", 0, 2, 1.5f), (label.Text, minutes.countPer2_min, minutes.countPer3_min, minutes.GetAverageAllTime()));
        Assert.Equal(12, game.Log.Count(static line => line.Text.StartsWith("Time sec: ")));
    }

    [Fact]
    public void A_touch_counts_in_every_zone_but_in_the_first_range_only()
    {
        using var game = TestGame.Start();
        var gates = new GateExit
        {
            statistic = [new() { ringSizeZone = new(0, 2) }, new() { ringSizeZone = new(2, 4) }, new() { ringSizeZone = new(1, 3) }],
        };
        var ranges = new RingTouchStatistics { ringSizeRanges = [new() { name = "a", maxSize = 3 }, new() { name = "b", maxSize = 4 }] };
        game.Add(new SceneObject("Statistics") { gates, ranges });
        // Size 2 lies outside the zone 0 to 2 but inside 2 to 4 and 1 to 3, so the lower bound
        // counts and the upper does not. One exit against four touches gives 0.25 in both zones.
        // The ranges instead give all four touches to "a", the first that fits. Touches come at
        // seconds 1 to 4, so four of them span three seconds, 4 / 3.
        for (var i = 0; i < 4; i++)
        {
            game.Play(1);
            GateExit.Instance!.RegisterTouch(2);
            RingTouchStatistics.Instance!.RecordRingTouch(2);
        }
        gates.RegisterExit(2);
        Assert.Equal([0, 0.25f, 0.25f], gates.statistic.Select(static zone => zone.pere));
        Assert.Equal([4, 0], ranges.ringSizeRanges.Select(static range => range.touchCount));
        Assert.Equal(4 / 3f, ranges.ringSizeRanges[0].averageTouchesPerSecond, 0.05f);
    }

    [Fact]
    public void A_bolt_leads_from_the_ball_through_the_first_rings()
    {
        using var dev = new DevelopersGame();
        var level = Home.Play(dev.Game);
        var bolt = new TestLighting { lineRenderer = new LineRenderer(), chainLength = 2 };
        dev.Game.Add(new SceneObject("Bolt") { bolt.lineRenderer, bolt });
        (dev.Input.Typed, Time.Scale) = ("l", 0);
        dev.Game.Step();
        // A chain of two rings needs three points, the ball's being the first. The last point lies
        // as far from the origin as the second ring's scale.
        Assert.Equal(3, bolt.lineRenderer.PointCount);
        Assert.Equal(level.GetFirstRings(2)[1].Scale, bolt.points[2].Length(), 0.05f);
    }
}
