/*
 * Plays balls against turning and shrinking rings and checks after every frame on which side of
 * the ring the ball is. A TestRing and a TestBall are added to a fresh game each round, and the
 * distance of the ball from the centre is compared with the ring's size. The random numbers have
 * fixed seeds, so a round and frame named in a failure can be played again.
 */
using System.Numerics;

namespace Spindrift.Tests;

/// <summary>No ball gets through a ring, however fast anything moves.</summary>
public class HoldingTests
{
    /// <summary>
    /// At 7.5 and 60 frames a second the ball moves 0.125 in a frame. At 5000 and 50 frames it
    /// moves 100, many times the size of the largest ring, so looking only at where it ends up
    /// would miss the wall.
    /// </summary>
    [Theory]
    [InlineData(7.5f, 60, 0.6f, 3000)]
    [InlineData(7.5f, 20, 0.2f, 100)]
    [InlineData(40, 60, 0.6f, 1000)]
    [InlineData(300, 30, 0.6f, 100)]
    [InlineData(5000, 50, 0.45f, 20)]
    public void A_closed_ring_holds_the_ball(float speed, float frameRate, float smallest, int frames)
    {
        var dice = new Random(7);
        for (var round = 0; round < 20; round++)
        {
            using var game = TestGame.Start();
            var ring = new TestRing
            {
                Size = 1 + 3 * dice.NextSingle(), Smallest = smallest, Growth = -0.1f - 4 * dice.NextSingle(),
                Turning = (dice.NextSingle() - 0.5f) * (round % 4 == 0 ? 20000 : 400),
            };
            var ball = new TestBall(speed, way: round);
            game.Add(ring.Object);
            game.Add(ball.Object);
            for (var i = 0; i < frames; i++)
            {
                game.Step(1, 1 / frameRate);
                Assert.True(ball.At.Length() < ring.Size, $"round {round}, frame {i}: at {ball.At}, ring {ring.Size}");
                // Gives the shrinking ring a new size between 1 and 4. That may be less than the
                // distance of the ball, which must be inside again after the next step.
                if (i % 100 == 99) ring.Size = 1 + 3 * dice.NextSingle();
            }
            // Bouncing may neither slow the ball down nor speed it up by more than one percent,
            // without gravity.
            Assert.Equal(speed, ball.Body.Velocity.Length(), speed * 0.01f);
        }
    }

    [Fact]
    public void Only_a_gap_that_is_wide_enough_lets_the_ball_out()
    {
        var dice = new Random(5);
        var escapes = 0;
        for (var round = 0; round < 200; round++)
        {
            using var game = TestGame.Start();
            var ring = new TestRing
            {
                Size = 0.8f + 3 * dice.NextSingle(), Smallest = 0.6f, Growth = -dice.NextSingle(), Gap = 70 * dice.NextSingle(),
                Turning = (dice.NextSingle() - 0.5f) * 600,
            };
            var ball = new TestBall(1 + 30 * dice.NextSingle(), way: round, gravity: round % 2);
            game.Add(ring.Object);
            game.Add(ball.Object);
            // Stops at the first frame in which the ball is out, so that its place is still close
            // to where it went through.
            for (var i = 0; i < 600 && ball.At.Length() < ring.Size; i++) game.Step();
            if (ball.At.Length() < ring.Size) continue;

            escapes++;
            // The straight width of the gap, 2R·sin(gap / 2). The gap is in degrees, hence the
            // 360: size 2 with a gap of 30 degrees gives about 1.04.
            var width = 2 * ring.Size * MathF.Sin(ring.Gap * MathF.PI / 360);
            Assert.True(width > 1.9f * TestBall.Radius, $"round {round}: through {width}");
            // The direction of the ball as seen from the turned ring, whose gap is centred on its
            // own angle. The remainder below brings it into -180 to 180, so 350 degrees counts as
            // 10 beside the middle.
            var angle = MathF.Atan2(ball.At.Y, ball.At.X) * 180 / MathF.PI - ring.Object.Angle;
            Assert.True(MathF.Abs(MathF.IEEERemainder(angle, 360)) < ring.Gap / 2 + 10, $"round {round}: beside the gap, at {angle}");
        }
        // Both outcomes must be common, or the checks above would say little.
        Assert.InRange(escapes, 40, 160);
    }

    [Fact]
    public void A_ball_pressed_between_two_rings_stays_between_them()
    {
        for (var round = 0; round < 5; round++)
        {
            using var game = TestGame.Start();
            var inner = new TestRing { Size = 2, Turning = 90 };
            // The outer ring closes in to between 2.05 and 2.53, depending on the round, while the
            // inner stays at 2. The ball starts midway, at 2.375.
            var outer = new TestRing { Size = 2.75f, Turning = -90, Growth = -0.5f, Smallest = 2.05f + 0.12f * round };
            var ball = new TestBall(speed: round, way: 1, gravity: 1) { At = new Vector2(2.375f, 0) };
            game.Add(inner.Object);
            game.Add(outer.Object);
            game.Add(ball.Object);
            for (var i = 0; i < 200; i++)
            {
                game.Step();
                // Under this pressure the ball may sink into the inner ring by one percent, but it
                // may not pass the outer one at all.
                Assert.InRange(ball.At.Length(), inner.Size * 0.99f, outer.Size);
            }
        }
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(2, 10)]
    [InlineData(0.05, 4)]
    public void Long_frames_and_fast_time_hold_the_ball_too(double frame, float scale)
    {
        using var game = TestGame.Start();
        Time.Scale = scale;
        var ring = new TestRing { Size = 3, Growth = -0.2f, Smallest = 0.55f, Turning = 90 };
        var ball = new TestBall(speed: 7.5f, gravity: 1);
        game.Add(ring.Object);
        game.Add(ball.Object);
        for (var i = 0; i < 500; i++)
        {
            // Advance gets the whole long frame, so the game's own cutting into short steps is
            // tested along with the ring.
            game.Game.Advance(frame);
            Assert.True(ball.At.Length() < ring.Size, $"frame {i}: at {ball.At}, ring {ring.Size}");
        }
        // A ball that came to rest would also stay inside, so it must have met something more than
        // a hundred times.
        Assert.True(ball.Entered > 100);
    }
}
