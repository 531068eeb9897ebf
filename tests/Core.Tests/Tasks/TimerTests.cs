/*
 * Checks three kinds of countdown: one on the game's clock in whole seconds, one that leaves out
 * time spent away from the game, and one that follows game time. Hear subscribes to a timer and
 * notes when and how often it ran out, which the tests compare after playing the game. Since _ends
 * runs on through a whole test, each expected number includes the earlier endings.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class TimerTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    double? _ended;
    int _ends;

    public void Dispose() => _game.Dispose();

    T Hear<T>(T timer) where T : class, ITimer
    {
        timer.TimeOutEvent += told =>
        {
            Assert.Same(timer, told);
            // The timer must already be inactive when it tells of its end, so that a listener may
            // begin a new count from the event.
            Assert.False(timer.IsActive);
            _ended = Time.Real;
            _ends++;
        };
        return timer;
    }

    /// <summary>
    /// Durations go to the nearest whole second, halves to the even one (2.5 to 2, 3.5 to 4), and
    /// never below 1, as 0.3 shows.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 1)]
    [InlineData(1.4f, 1)]
    [InlineData(2.5f, 2)]
    [InlineData(3.5f, 4)]
    public void Whole_seconds_are_counted(float asked, int counted)
    {
        var timer = Hear(new NotScriptletTimer());
        timer.BeginCount(asked);
        Assert.Equal((counted, counted, true), (timer.Duration, timer.TimeToStop, timer.IsActive));
        _game.Play(6);
        Assert.Equal(1, _ends);
        Assert.InRange(_ended!.Value, counted, counted + 0.05);
        Assert.Equal(0, timer.TimeToStop);
    }

    /// <summary>
    /// With 7 of 10 seconds gone, 3 remain. A count long overdue ends at about one second instead
    /// of at once, and a duration of -1 means there is no count to resume.
    /// </summary>
    [Theory]
    [InlineData(10, 7, 3)]
    [InlineData(10, 500, 1)]
    [InlineData(-1, 0, null)]
    public void A_restored_count_goes_on_from_its_start(int duration, int secondsAgo, int? endsAfter)
    {
        var timer = Hear(new Restored(duration, TimeUtils.GetUnixTimeStamp() - secondsAgo));
        Assert.Equal(endsAfter != null, timer.IsActive);
        _game.Play(12);
        Assert.Equal((endsAfter is null ? 0 : 1, endsAfter), (_ends, (int?)_ended));
    }

    [Fact]
    public void A_count_goes_by_the_games_clock_and_can_be_ended()
    {
        var timer = Hear(new NotScriptletTimer());
        timer.BeginCount(100);
        _game.Play(1.5f);
        // Moving the clock by 120 seconds carries the count of 100 past its end, and the next
        // second played notices it.
        DateTimeProvider.Now = DateTimeProvider.Now.AddMinutes(2);
        _game.Play(1);
        Assert.Equal(1, _ends);

        timer.BeginCount(1);
        // EndCount is silent, whereas EndCountWithTimeout raises the event even though no count is
        // running by then.
        timer.EndCount();
        _game.Play(2);
        Assert.Equal(1, _ends);
        timer.EndCountWithTimeout();
        Assert.Equal(2, _ends);
    }

    [Fact]
    public void Time_away_from_the_game_does_not_count()
    {
        var timer = Hear(PauseOnPauseTimer.CreateTimer());
        // Here, unlike above, ending without a count raises nothing, as the 0 endings below
        // confirm.
        timer.EndCountWithTimeout();
        timer.BeginCount(10);
        _game.Play(4);
        _game.Game.SetFocus(false);
        _game.Play(1);
        _game.Game.SetPaused(true);
        _game.Game.StandStill(30);
        _game.Game.SetPaused(false);
        _game.Play(1);
        _game.Game.SetFocus(true);
        // Of the 36 real seconds so far, 5 are counted: the first 4 and one of the two played
        // without focus. The 30 of standstill are left out, so the end falls at 36 + 5 = 41.
        Assert.Equal(5, timer.TimeToStop, 0.1f);
        Assert.Equal(0, _ends);
        _game.Play(6);
        Assert.Equal(1, _ends);
        Assert.InRange(_ended!.Value, 41, 42.2);
    }

    [Fact]
    public void A_scenes_timer_ends_after_game_time()
    {
        var timer = Hear(VNTimer.createTimer());
        timer.BeginCount(0);
        Assert.Equal(1, _ends);

        Time.Scale = 0.5f;
        timer.BeginCount(1);
        _game.Play(1.5f);
        // At half speed 1.5 real seconds are 0.75 of game time. The remaining quarter shows as 0
        // whole seconds although the timer still runs.
        Assert.Equal((0, true), (timer.TimeToStop, timer.IsActive));
        _game.Play(1);
        Assert.Equal(2, _ends);

        timer.BeginCount(1);
        timer.EndCountWithTimeout();
        timer.BeginCount(1);
        _game.Game.SetPaused(true);
        _game.Play(3);
        Assert.Equal(3, _ends);
        _game.Game.SetPaused(false);
        // The count ran out during the pause, but its event is held back and raised as the pause
        // ends, without a further step.
        Assert.Equal(4, _ends);
    }

    sealed class Restored : NotScriptletTimer
    {
        /// <summary>
        /// Sets duration and start directly, as if read from a save, and calls StartTicks because
        /// BeginCount gives no way to name a start in the past.
        /// </summary>
        public Restored(int seconds, int since)
        {
            (duration, startTime) = (seconds, since);
            StartTicks();
        }
    }
}
