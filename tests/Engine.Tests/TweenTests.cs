/*
 * Runs tweens inside a game that is stepped by hand and compares what they leave on objects with
 * values worked out beforehand. A test that needs time starts its own TestGame, begins tweens by
 * calls such as ScaleTo or MoveTo, shapes them by chained calls such as From, Ease and After, and
 * then calls Step, which lets time pass. Callbacks given to Then, Later or Finished add to the
 * counter _done, so its sum tells which of them came and how often.
 */
using System.Collections;
using System.Numerics;

namespace Spindrift.Tests;

public class TweenTests
{
    /// <summary>
    /// An eighth of a second is exact in binary, so sums such as 0.25 or 0.5 carry no rounding
    /// error and many results can be compared without a tolerance.
    /// </summary>
    const float Frame = 0.125f;

    /// <summary>
    /// xUnit makes a new instance for each test case, so the count starts at 0 every time.
    /// </summary>
    int _done;

    static SceneObject Card(TestGame game) => game.Add(new SceneObject("Card"));

    [Fact]
    public void It_goes_from_start_to_end_and_then_tells()
    {
        using var game = TestGame.Start();
        var card = Card(game);
        var scales = new List<float>();

        card.ScaleTo(1, 0.5f).From(0).Ease(Ease.Linear).After(0.25f).Then(() => _done++);
        // From takes hold at once, although the delay has not run yet.
        Assert.Equal(0, card.Scale.X);
        // Two steps use up the delay of 0.25 s. Each later one adds 0.125 / 0.5 = 0.25, so the
        // sixth reaches 1 and the last two must leave it there.
        for (var i = 0; i < 8; i++)
        {
            game.Step(seconds: Frame);
            scales.Add(card.Scale.X);
        }

        Assert.Equal([0, 0, 0.25f, 0.5f, 0.75f, 1, 1, 1], scales);
        Assert.Equal(1, _done);
    }

    [Fact]
    public void A_delay_ends_at_the_start_and_not_before_it()
    {
        using var game = TestGame.Start();
        var lowest = 0f;
        // Nine frames of 1/60 s make 0.15 s only up to rounding. If the time left over came out
        // slightly negative, the callback would get a number below 0, and lowest would keep it.
        game.Add(new SceneObject()).Count(0, 1, 1, now => lowest = MathF.Min(lowest, now)).Ease(Ease.Linear).After(0.15f);
        game.Step(20, 1 / 60f);
        Assert.Equal(0, lowest);
    }

    [Fact]
    public void No_time_at_all_sets_the_end_at_once_unless_there_is_a_delay()
    {
        using var game = TestGame.Start();
        var card = Card(game);

        card.ScaleTo(3, 0).Then(() => _done++);
        Assert.Equal(3, card.Scale.X);
        // The delay of 0.2 s holds the jump back until the second step, which stands at 0.25 s.
        card.MoveTo(new(5, 0, 0), 0).After(0.2f);
        Assert.Equal(0, card.Position.X);
        game.Step(4, Frame);

        Assert.Equal(5, card.Position.X);
        Assert.Equal(1, _done);
    }

    [Fact]
    public void It_dies_with_its_object_and_stops_when_it_is_told_to()
    {
        using var game = TestGame.Start();
        var (card, other) = (Card(game), Card(game));
        // Callbacks add 1 for the destroyed card, 10 for the tween that is kept and 100 for the
        // cancelled one, so a sum of 10 proves that the right one alone came through.
        card.ScaleTo(2, 0.5f).Then(() => _done++);
        card.Later(0.5f, () => _done++);
        var kept = other.ScaleTo(2, 0.5f).Then(() => _done += 10);
        var lost = other.MoveTo(Vector3.One, 0.5f).Then(() => _done += 100);
        card.Destroy();
        lost.Cancel();
        game.Step(8, Frame);
        Assert.Equal(10, _done);
        Assert.False(kept.IsRunning);

        other.ScaleTo(5, 1).Then(() => other.ScaleTo(9, 0.25f));
        other.MoveTo(Vector3.One, 1).Then(() => _done++);
        game.Step(2, Frame);
        // Both tweens are a quarter through. With tell their callbacks run, though the move stays
        // where it was caught instead of jumping to 1; one callback raises 10 to 11, the other
        // starts the scale to 9.
        other.CancelTweens(tell: true);
        Assert.Equal(11, _done);
        game.Step(4, Frame);
        Assert.Equal(9, other.Scale.X);     // what a callback starts is not cancelled with the rest
        Assert.Equal(0, other.Position.X, 0.2f);
    }

    [Fact]
    public void Time_may_stand_still_for_some()
    {
        using var game = TestGame.Start();
        var card = Card(game);
        Time.Scale = 0;
        card.ScaleTo(2, 0.25f);
        card.MoveTo(Vector3.One, 0.25f).Unscaled();

        // Four steps make 0.5 s, twice what either tween needs, yet the one that obeys Time.Scale
        // stays at the starting scale of 1.
        game.Step(4, Frame);

        Assert.Equal(1, card.Scale.X);
        Assert.Equal(1, card.Position.X);
    }

    /// <summary>
    /// Once there and back takes 2 s and then ends; 0 times means without end. At 1.5 s the endless
    /// one is on its way back at 0.5, at 2 s it is at 0 but still running, and at 2.75 s it is on
    /// its second way out at 0.75.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 0)]
    [InlineData(0, 1.5f, 0.5f)]
    [InlineData(0, 2, 0)]
    [InlineData(0, 2.75f, 0.75f)]
    public void Ping_pong_comes_back(int times, float seconds, float expected)
    {
        using var game = TestGame.Start();
        var card = Card(game);
        var tween = card.ScaleTo(1, 1).From(0).Ease(Ease.Linear).PingPong(times);

        // The division leaves no remainder, for example 2.75 / 0.125 = 22, so the cast drops no
        // step.
        game.Step((int)(seconds / Frame), Frame);

        Assert.Equal(expected, card.Scale.X, 1e-5f);
        Assert.Equal(times == 0, tween.IsRunning);
    }

    [Fact]
    public void Turning_takes_the_short_way_round_and_curves_may_swing_beyond_their_end()
    {
        using var game = TestGame.Start();
        var card = Card(game);
        card.Angle = 350;
        // From 350 to 10 is 20 degrees forward or 340 back. Halfway along the short way lies 0,
        // which rounding may show as just under 360, so both sides are accepted.
        card.TurnTo(10, 1).Ease(Ease.Linear);
        // The curve gives the share of the way from 1 to 2: 1.5 at half time makes 1 + 1.5 = 2.5,
        // and 0 at the end brings the scale back to 1, not to the target.
        card.ScaleTo(2, 1).Ease(Curve.Through((0, 0), (0.5f, 1.5f), (1, 0)));

        game.Step(4, Frame);
        Assert.True(card.Angle is < 0.01f or > 359.99f);
        Assert.Equal(2.5f, card.Scale.X, 1e-4f);
        game.Step(5, Frame);
        Assert.Equal(10, card.Angle, 0.01f);
        Assert.Equal(1, card.Scale.X);
    }

    [Fact]
    public void Boxes_groups_drawables_and_numbers_move_too()
    {
        using var game = TestGame.Start();
        var (image, group, number) = (new Image { Color = Color.Black }, new CanvasGroup(), 0f);
        var card = new SceneObject("Card", Box.Of(10, 10)) { image, group };
        game.AddCanvas(card);

        card.Box.SlideTo(new(8, 0), 0.5f).Ease(Ease.Linear);
        card.Box.ResizeTo(new(20, 30), 0.5f).Ease(Ease.Linear);
        group.FadeTo(0, 0.5f).Ease(Ease.Linear);
        image.ColorTo(new Color(1, 0, 0, 0), 0.5f).Ease(Ease.Linear);
        image.FillTo(0, 0.5f).Ease(Ease.Linear);
        card.Count(10, 20, 0.5f, n => number = n).Ease(Ease.Linear);
        // Two steps are 0.25 s of 0.5 s, so each linear value must stand exactly halfway.
        game.Step(2, Frame);

        Assert.Equal((new Vector2(4, 0), new Vector2(15, 20)), (card.Box!.Place, card.Box.Size));
        Assert.Equal((0.5f, 0.5f, 15), (group.Alpha, image.FillAmount, number));
        Assert.Equal(new Color(0.5f, 0, 0, 0.5f), image.Color);
    }

    [Fact]
    public void Whoever_fails_to_show_a_number_stops_neither_the_frame_nor_the_count()
    {
        using var game = TestGame.Start();
        game.Expect("on purpose");
        var card = Card(game);
        // The callback throws whenever it is given a number. Then must come all the same, and so
        // must the Later of the same object, which makes 2.
        card.Count(0, 1, 0.25f, _ => throw new InvalidOperationException("on purpose")).Then(() => _done++);
        card.Later(0.25f, () => _done++);

        game.Game.Step(Frame);
        game.Game.Step(Frame);
        game.Game.Step(Frame);

        Assert.Equal(2, _done);
    }

    [Fact]
    public void Paths_are_walked_at_an_even_pace()
    {
        var line = CurvedPath.Through(Vector3.Zero, new(5, 0, 0), new(10, 0, 0));
        Assert.Equal(10, line.Length, 0.01f);
        Assert.Equal(5, line.At(0.5f).X, 0.05f);
        // At one half a cubic Bezier is (P0 + 3 P1 + 3 P2 + P3) / 8, here x = (12 + 4) / 8 = 2 and
        // y = (12 + 12) / 8 = 3. The bow is symmetric, so half its length falls on the same point.
        var bow = CurvedPath.Bezier(Vector3.Zero, new(0, 4, 0), new(4, 4, 0), new(4, 0, 0));
        Assert.Equal(new Vector3(2, 3, 0), bow.At(0.5f), (a, b) => Vector3.Distance(a, b) < 0.02f);
        Assert.Equal(new Vector3(4, 0, 0), bow.At(1), (a, b) => Vector3.Distance(a, b) < 1e-4f);
    }

    sealed class Waiter : Component
    {
        public int Frames;

        public IEnumerator Show()
        {
            // Yielding the tween holds the routine until the half second, four steps long, is
            // over; the frame number is read only after that.
            yield return Object.ScaleTo(2, 0.5f);
            Frames = Time.Frame;
        }
    }

    [Fact]
    public void A_routine_can_wait_for_it()
    {
        using var game = TestGame.Start();
        var waiter = new Waiter();
        game.Add(new SceneObject("Card") { waiter });
        waiter.Run(waiter.Show());

        game.Step(10, Frame);

        Assert.Equal(5, waiter.Frames);
    }

    [Fact]
    public void Running_tweens_make_no_garbage()
    {
        using var game = TestGame.Start();
        var card = Card(game);
        // The scale needs 100 s and the turn goes back and forth without end, while 100 steps last
        // 12.5 s, so both are still at work when memory is measured.
        card.ScaleTo(2, 100);
        card.TurnTo(90, 1).PingPong();
        game.Step(100, Frame);

        Assert.Equal(0, Garbage.Of(() => game.Step(100, Frame)));
    }

    [Fact]
    public void A_tweener_plays_forward_and_back_and_switches_itself_off()
    {
        using var game = TestGame.Start();
        var tweener = new ScaleTweener { From = Vector3.Zero, To = Vector3.One, Duration = 0.5f, Finished = () => _done++ };
        var card = game.Add(new SceneObject("Card") { tweener });

        game.Step(2, Frame);
        Assert.Equal(0.5f, card.Scale.X);
        // It turns round where it stands: one step takes 0.125 / 0.5 = 0.25 off the 0.5, and the
        // next reaches 0, where it tells Finished and disables itself.
        tweener.PlayBackward();
        game.Step(1, Frame);
        Assert.Equal(0.25f, card.Scale.X);
        game.Step(2, Frame);
        Assert.Equal((0, 1, false), (card.Scale.X, _done, tweener.Enabled));
        tweener.PlayForward();
        tweener.Finish();
        Assert.Equal((1, 2, false), (card.Scale.X, _done, tweener.Enabled));
        Tweener.Begin<ScaleTweener>(card, 0).To = new(7);
        Assert.False(tweener.Enabled);
    }
}
