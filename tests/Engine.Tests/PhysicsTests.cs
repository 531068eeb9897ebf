using System.Numerics;

namespace Spindrift.Tests;

public class PhysicsTests
{
    const float BallRadius = 0.36f;

    [Theory]
    [InlineData(7.5f, 60, 0.6f, 3000)]
    [InlineData(7.5f, 20, 0.25f, 200)]
    [InlineData(40, 60, 0.6f, 1000)]
    [InlineData(300, 30, 0.6f, 100)]
    [InlineData(5000, 50, 0.45f, 20)]
    public void A_closed_ring_holds_the_ball(float speed, float frameRate, float smallest, int frames)
    {
        var dice = new Random(7);
        for (var round = 0; round < 20; round++)
        {
            using var game = TestGame.Start();
            var turning = (dice.NextSingle() - 0.5f) * (round % 4 == 0 ? 20000 : 400);
            var ring = new Ring { Turning = turning, Growth = -0.1f - 4 * dice.NextSingle(), Smallest = smallest };
            var ball = Ball(speed, dice.NextSingle() * MathF.Tau);
            game.Add(ring.Build(gap: 0, scale: 1 + 3 * dice.NextSingle()));
            game.Add(ball.Object);
            for (var i = 0; i < frames; i++)
            {
                game.Step(1, 1 / frameRate);
                var distance = ball.Object.WorldPosition.Length();
                Assert.True(distance < ring.Object.Scale.X, $"round {round}, frame {i}: at {distance}, ring {ring.Object.Scale.X}");
                if (i % 100 == 99) ring.Object.Scale = new Vector3(1 + 3 * dice.NextSingle());
            }
            Assert.Equal(speed, ball.Velocity.Length(), speed * 0.01f);
        }
    }

    [Fact]
    public void The_ball_leaves_through_the_gap_alone()
    {
        using var game = TestGame.Start();
        var ring = new Ring { Smallest = 2 };
        var ball = Ball(7.5f, way: 0);
        game.Add(ring.Build(gap: 40, scale: 2, angle: 180));
        game.Add(ball.Object);

        game.Play(0.6f);
        Assert.True(ball.Velocity.X < 0);
        game.Play(1);

        Assert.Equal(7.5f, ball.Velocity.Length(), 1e-4f);
        Assert.True(ball.Object.WorldPosition.X < -5);
    }

    [Fact]
    public void A_touch_is_entered_once_and_stays_while_the_ring_presses_on()
    {
        using var game = TestGame.Start();
        var ring = new Ring { Growth = -1, Smallest = 0.1f };
        var ball = Ball(0, 0);
        var ear = new Ear();
        ball.Object.Add(ear);
        ball.Object.Position = new Vector3(1, 0, 5);
        game.Add(ring.Build(gap: 0, scale: 1.4f));
        game.Add(ball.Object);

        game.Play(0.3f);

        Assert.Equal(1, ear.Entered);
        Assert.True(ear.Stayed > 5);
        Assert.True(Vector2.Dot(ear.Last.Normal, -Vector2.UnitX) > 0.99f);
        Assert.Equal("Ring", ear.Last.Object.Tag);
        Assert.Equal(5, ball.Object.Position.Z);
    }

    static Body Ball(float speed, float way, float gravity = 0)
    {
        var body = new Body { GravityScale = gravity, Velocity = speed * new Vector2(MathF.Cos(way), MathF.Sin(way)) };
        _ = new SceneObject("Ball", tag: "Player", scale: 0.32f) { body, new CircleCollider { Radius = BallRadius / 0.32f } };
        return body;
    }

    /// <summary>A ring that turns and grows or shrinks down to a smallest size.</summary>
    sealed class Ring : Component
    {
        public float Turning, Growth, Smallest;

        public EdgeCollider Edge { get; } = new();

        public SceneObject Build(float gap, float scale, float angle = 0)
        {
            var points = new Vector2[42];   // an odd number of sides: one lies straight across from the gap
            for (var i = 0; i < points.Length; i++)
            {
                var a = (gap / 2 + i * (360 - gap) / (points.Length - 1)) * MathF.PI / 180;
                points[i] = new Vector2(MathF.Cos(a), MathF.Sin(a));
            }
            Edge.SetPoints(points);
            return new SceneObject("Ring", tag: "Ring", scale: scale, angle: angle) { Edge, this };
        }

        protected override void Update()
        {
            Object.Angle += Turning * Time.Delta;
            Object.Scale = new Vector3(MathF.Max(Smallest, Object.Scale.X + Growth * Time.Delta));
        }
    }

    sealed class Ear : Component, IContacts
    {
        public int Entered, Stayed;
        public Contact Last;

        public void ContactEntered(in Contact contact)
        {
            Entered++;
            Last = contact;
        }

        public void ContactStays(in Contact contact) => Stayed++;
    }
}
