/*
 * Sets up the counterpart to the game's own physics scene, with sizes, speeds and angles taken
 * from PhysicsStep so that both do the same work. Each Step gives the rings their shape and angle
 * for that step, then advances the world.
 */
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;

namespace Spindrift.Bench;

/// <summary>The rings and the ball in a general physics library. It cannot scale a shape: every ring gets a new one in each step.</summary>
sealed class LibraryScene
{
    readonly World _world = new(new Vector2(0, -6));
    readonly Body[] _rings = new Body[PhysicsStep.Rings];

    internal LibraryScene()
    {
        // Kinematic bodies move only as they are told: the ball cannot push the rings.
        for (var i = 0; i < _rings.Length; i++) _rings[i] = _world.CreateBody(default, 0, BodyType.Kinematic);
        var ball = _world.CreateCircle(PhysicsStep.BallRadius, 1, default, BodyType.Dynamic);
        ball.LinearVelocity = new Vector2(PhysicsStep.BallSpeed, 0);
        ball.FixtureList[0].Restitution = 1;
    }

    internal void Step(int step)
    {
        for (var i = 0; i < _rings.Length; i++)
        {
            var ring = _rings[i];
            // In the first step a ring has no shape yet. Later the old one must go, or shapes
            // would pile up.
            if (ring.FixtureList.Count > 0) ring.Remove(ring.FixtureList[0]);
            var corners = new Vertices(PhysicsStep.Sides);
            for (var k = 0; k < PhysicsStep.Sides; k++)
            {
                var corner = PhysicsStep.Corner(k) * PhysicsStep.Scale(i, step);
                corners.Add(new Vector2(corner.X, corner.Y));
            }
            ring.CreateLoopShape(corners);
            // The library wants radians.
            ring.Rotation = PhysicsStep.Degrees(i, step) * MathF.PI / 180;
        }
        _world.Step(PhysicsStep.Seconds);
    }
}
