/*
 * Checks the timed mode's arithmetic without a running game: TimeAttackTimer turns ticks, rings
 * and deaths into remaining time and a result, and TimeAttackPlausibility judges a finished
 * result. Both are built from empty parameters, so the numbers here are those of the default
 * configuration. Ticks are in seconds, all totals in milliseconds.
 */
using Spindrift.Modes;

namespace Spindrift.Tests;

public class TimeAttackTimerTests
{
    static readonly TimeAttackRingPass s_escape = new(escaped: true, isGate: false, isClock: false);

    readonly TimeAttackTimer _timer = new(new TimeAttackTimerConfig(GameParametersCollection.empty));

    [Theory]
    [InlineData(1.5f, true, new[] { 3000, 3800, 4500, 4500 })]
    [InlineData(2f, true, new[] { 3000, 3800, 4500, 4500 })]
    [InlineData(2.002f, true, new[] { 3000, 3000, 3000, 3000 })]
    [InlineData(1f, false, new[] { 1500, 1900, 2300, 2300 })]
    public void Rings_that_follow_quickly_bring_more_up_to_a_limit(float pause, bool escaped, int[] bonuses)
    {
        foreach (var bonus in bonuses)
        {
            // The pause comes before each ring. A gap of 2 seconds still continues the combo;
            // 2.002 starts it afresh, so the bonus stays at 3000.
            _timer.Tick(pause);
            Assert.Equal(bonus, _timer.PassRing(s_escape with { escaped = escaped }).TotalMs);
        }
        Assert.Equal(bonuses.Sum(), _timer.BonusMs);
        Assert.Equal(_timer.BonusMs, _timer.GapBonusMs + _timer.BreakBonusMs + _timer.ComboBonusMs);
    }

    [Fact]
    public void A_combo_does_not_multiply_gates_and_clocks_and_ends_with_a_death()
    {
        _timer.PassRing(s_escape);
        // The combo raises the ring's own 3000 to 3800, while gate and clock add a flat 10,000.
        Assert.Equal(3800 + 10_000, _timer.PassRing(s_escape with { isGate = true, isClock = true }).TotalMs);
        Assert.Equal(10_000, _timer.Die());
        Assert.Equal(3000, _timer.PassRing(s_escape).TotalMs);
        // 40,000 at the start + 3000 + 13,800, reached just before the death.
        Assert.Equal(56_800, _timer.PeakRemainingMs);
    }

    [Fact]
    public void The_result_never_passes_the_budget_and_one_extension_adds_to_it()
    {
        _timer.Tick(34);
        // Just 6000 of the 40,000 are left, so the death takes that instead of its usual 10,000.
        // The lost time doesn't count as played, and the result stays at 34,000.
        Assert.Equal(6000, _timer.Die());
        _timer.Tick(1);
        Assert.Equal((true, 34_000), (_timer.IsTimeUp, _timer.ResultMs));

        Assert.True(_timer.Extend());
        _timer.Tick(100);
        Assert.Equal((64_000, 34_000), (_timer.ResultMs, _timer.ResultAtExtendMs));
        Assert.False(_timer.Extend());
    }

    [Theory]
    [InlineData(540_000, 100, null)]
    [InlineData(540_001, 100, "max_time")]
    [InlineData(10_000, 20, null)]
    [InlineData(10_000, 21, "rings_per_second")]
    public void A_result_is_refused_when_it_is_too_long_or_has_too_many_rings(long ms, int rings, string? reason)
    {
        var isPlausible = TimeAttackPlausibility.Check(ms, rings, new TimeAttackConfig(GameParametersCollection.empty), out var told);
        Assert.Equal((reason is null, reason), (isPlausible, told));
    }
}
