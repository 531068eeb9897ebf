using System.Numerics;

namespace Spindrift.Tests;

/// <summary>What bodies, rings and triggers tell each other.</summary>
public class PhysicsTests
{
    [Fact]
    public void The_ball_leaves_through_the_gap_alone()
    {
        using var game = TestGame.Start();
        var ball = new TestBall(speed: 7.5f);
        game.Add(new TestRing { Gap = 40, Size = 2, Angle = 180 }.Object);
        game.Add(ball.Object);

        game.Play(0.6f);
        Assert.Equal(-7.5f, ball.Body.Velocity.X, 1e-4f);
        game.Play(1);

        Assert.True(ball.At.X < -5);
        Assert.Equal(1, ball.Entered);
    }

    [Fact]
    public void A_touch_is_entered_once_and_stays_while_the_ring_presses_on()
    {
        using var game = TestGame.Start();
        var ball = new TestBall { At = new Vector2(1, 0) };
        game.Add(new TestRing { Size = 1.4f, Growth = -1 }.Object);
        game.Add(ball.Object);

        game.Play(0.3f);

        Assert.Equal(1, ball.Entered);
        Assert.InRange(ball.Stayed, 10, 18);
        Assert.Equal("Ring", ball.Last.Object.Tag);
        Assert.True(ball.Last.Normal.X < -0.99f);       // from the ring to the ball
        Assert.Equal(1.36f, ball.Last.Point.X, 0.1f);
    }

    [Fact]
    public void Bounces_lose_and_gain_nothing()
    {
        using var game = TestGame.Start();
        game.Game.Physics.Settings = new PhysicsSettings(Gravity: 6, Bounciness: 1);
        var ball = new TestBall(speed: 5, gravity: 1);
        game.Add(new TestRing { Size = 3 }.Object);
        game.Add(ball.Object);

        game.Play(600);

        Assert.True(ball.Entered > 500);
        Assert.Equal(12.5f, ball.Body.Velocity.LengthSquared() / 2 + 6 * ball.At.Y, 2f);
    }

    public static TheoryData<string, Action<TestBall, TestRing, TestRing>> Endings => new()
    {
        { "switches the ball off", (ball, _, _) => ball.Object.ActiveSelf = false },
        { "stops the ball", (ball, _, _) => ball.Body.Simulated = false },
        { "switches the rings off", (_, one, other) => one.Edge.Enabled = other.Object.ActiveSelf = false },
        { "destroys the ball", (ball, _, _) => Game.Current.DestroyNow(ball.Object) },
        { "destroys the rings", (_, one, other) => { Game.Current.DestroyNow(one.Object); Game.Current.DestroyNow(other.Object); } },
    };

    [Theory]
    [MemberData(nameof(Endings))]
    public void A_hit_can_end_everything_and_nobody_hears_of_the_rest(string what, Action<TestBall, TestRing, TestRing> end)
    {
        using var game = TestGame.Start();
        TestBall ball = new(speed: 7.5f), second = new(speed: 7.5f);
        TestRing one = new() { Size = 2 }, other = new() { Size = 2 };
        ball.Heard = () => end(ball, one, other);
        game.Add(one.Object);
        game.Add(other.Object);
        game.Add(ball.Object);
        game.Add(second.Object);

        game.Play(0.3f);

        Assert.True(ball.Entered == 1, what);
        Assert.Equal(what.Contains("ring") ? 0 : 2, second.Entered);
        Assert.Empty(game.Log);
    }

    [Fact]
    public void A_ring_that_comes_on_or_is_put_elsewhere_meets_nothing_on_the_way()
    {
        using var game = TestGame.Start();
        var ball = new TestBall { At = new Vector2(2, 0) };
        var ring = new TestRing { Size = 1 };
        game.Add(ring.Object);
        game.Add(ball.Object);
        game.Step();

        ring.Edge.Enabled = false;
        ring.Object.Scale = new Vector3(4);
        game.Step();
        ring.Edge.Enabled = true;
        game.Step();
        ring.Object.Scale = Vector3.One;
        ring.Edge.SetPoints(ring.Edge.Points);
        game.Step();
        Assert.Equal(0, ball.Entered);

        ring.Object.Scale = new Vector3(4);
        game.Step();
        Assert.Equal(1, ball.Entered);
        Assert.True(ball.At.X > 4);
    }

    [Fact]
    public void Triggers_let_the_ball_through_and_hear_of_it_once()
    {
        using var game = TestGame.Start();
        var ball = new TestBall(speed: 3);
        var turned = Trigger(new BoxCollider { Offset = new(0, 1), Size = new(2, 0.2f) }, new(3, 0, 0), angle: -90);
        var aside = Trigger(new BoxCollider { Size = new(1, 1) }, new(4, 0.9f, 0));
        var round = Trigger(new CircleCollider { Radius = 0.5f }, new(6, 0.8f, 0));
        var ignored = Trigger(new CircleCollider(), new(6, 0, 0));
        foreach (var trigger in new[] { turned, aside, round, ignored }) game.Add(trigger.Object);
        game.Add(ball.Object);
        game.Game.Physics.Ignore(ball.Object.Get<CircleCollider>()!, ignored.Object.Get<CircleCollider>()!);

        game.Play(1);
        Assert.Equal((0, 0), (turned.Heard, round.Heard));
        game.Play(2);

        Assert.Equal((1, 0, 1, 0), (turned.Heard, aside.Heard, round.Heard, ignored.Heard));
        Assert.Equal(9, ball.At.X, 0.1f);
        Assert.Equal(0, ball.Entered);
    }

    [Fact]
    public void A_circle_touches_what_reaches_into_it()
    {
        using var game = TestGame.Start();
        var ring = new TestRing { Size = 2 };
        var box = Trigger(new BoxCollider { Size = new(1, 1) }, new(0.9f, 0, 0)).Object.Get<BoxCollider>()!;
        game.Add(ring.Object);
        game.Add(box.Object);

        Assert.False(box.Touches(Vector2.Zero, 0.3f) || ring.Edge.Touches(Vector2.Zero, 0.5f) || box.Touches(new(0, 2.3f), 0.4f));
        Assert.True(box.Touches(Vector2.Zero, 0.5f) && ring.Edge.Touches(new(0, 2.3f), 0.4f));
    }

    [Fact]
    public void Flying_and_pressing_allocate_nothing()
    {
        using var game = TestGame.Start();
        for (var i = 0; i < 30; i++) game.Add(new TestRing { Size = 1 + i / 2f, Turning = 50, Growth = -0.01f }.Object);
        game.Add(new TestBall(speed: 7.5f).Object);
        game.Play(2);

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 200; i++) game.Game.Physics.Step(TestGame.Frame);
        }));
    }

    static Ear Trigger(Collider shape, Vector3 at, float angle = 0)
    {
        shape.IsTrigger = true;
        var ear = new Ear();
        _ = new SceneObject("Trigger", at: at, angle: angle) { shape, ear };
        return ear;
    }

    sealed class Ear : Component, ITriggered
    {
        public int Heard;

        public void TriggerEntered(Body body)
        {
            Assert.Equal("Player", body.Object.Tag);
            Heard++;
        }
    }
}
