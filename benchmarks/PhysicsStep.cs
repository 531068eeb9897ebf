/*
 * Moves the same rings around a ball in the game's physics and in LibraryScene, and divides the
 * mean times of a step. The static functions give scale, angle and corners for a ring and step,
 * and both scenes draw on them, so a change there reaches both.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Bench;

/// <summary>
/// One step of a busy run, 34 rings that turn and shrink around a ball, as a share of what a general physics library needs for it.
/// </summary>
sealed class PhysicsStep() : Figure("physics.step", "ratio")
{
    public const int Rings = 34, Sides = 40;
    public const float Seconds = 1 / 60f, BallRadius = 0.36f, BallSpeed = 7.5f;

    /// <summary>
    /// The game's own physics takes a hundred times as many steps, to be timed over a longer
    /// stretch.
    /// </summary>
    const int Steps = 100, OwnSteps = 100 * Steps;

    /// <summary>
    /// Ring 0 goes from 2 at step 0 to 1.835 at step 99, ring 33 from 18.5 to 18.335.
    /// </summary>
    public static float Scale(int ring, int step) => 2 + 0.5f * ring - 0.1f * Seconds * step;

    public static float Degrees(int ring, int step) => (ring % 2 == 0 ? 50 : -50) * Seconds * step;

    public static Vector2 Corner(int i)
    {
        var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
        return new Vector2(cos, sin);
    }

    protected override double Round()
    {
        using var own = new Scene();
        var library = new LibraryScene();
        return Time(OwnSteps, own.Step) / OwnSteps / (Time(Steps, library.Step) / Steps);
    }

    sealed class Scene : IDisposable
    {
        readonly Game _game = NewGame();
        readonly SceneObject[] _rings = new SceneObject[Rings];

        internal Scene()
        {
            // One corner more than sides: the last, at a full turn, meets the first and closes the
            // ring. The library's loop closes by itself.
            var corners = new Vector2[Sides + 1];
            for (var i = 0; i <= Sides; i++) corners[i] = Corner(i);
            for (var i = 0; i < Rings; i++)
            {
                var edge = new EdgeCollider();
                edge.SetPoints(corners);
                _game.Root.Add(_rings[i] = new SceneObject("Ring") { edge });
            }
            _game.Root.Add(new SceneObject("Ball")
            {
                new CircleCollider { Radius = BallRadius }, new Body { Velocity = new Vector2(BallSpeed, 0) },
            });
        }

        public void Dispose() => _game.Dispose();

        internal void Step(int step)
        {
            for (var i = 0; i < Rings; i++)
            {
                // Starts over after every hundred steps, so the rings stay within the sizes that
                // the library's have. Without it they would shrink below zero in 10000 steps.
                _rings[i].Scale = new Vector3(Scale(i, step % Steps));
                _rings[i].Angle = Degrees(i, step % Steps);
            }
            _game.Physics.Step(Seconds);
        }
    }
}
