using System.Numerics;

namespace Spindrift.Bench;

/// <summary>
/// Seconds of play, one level after the other at 60 frames a second, that are simulated without a window in the time of a fixed piece of
/// work. That is done in turns with them, so that the figure tells a slower game from a busy machine.
/// </summary>
sealed class RunSpeed() : Figure("run.speed", "seconds/work")
{
    const int Turns = 20, Frames = 60 * 600 / Turns;
    const int Balls = 2000, Steps = 1000;

    readonly (Vector2 Place, Vector2 Speed)[] _balls = new (Vector2, Vector2)[Balls];

    protected override double Round()
    {
        using var game = new HeadlessGame();
        double play = 0, work = 0;
        for (var i = 0; i < Turns; i++)
        {
            play += Time(Frames, _ => game.Game.Step(1 / 60f));
            work += Time(1, _ => Bounce());
        }
        return Frames * Turns / 60.0 * (work / Turns) / play;
    }

    /// <summary>Plain arithmetic with branches, as a game has it: balls in a round room.</summary>
    void Bounce()
    {
        for (var i = 0; i < Balls; i++) _balls[i] = (new Vector2(i % 50 - 25, i / 50 - 20) / 50, new Vector2(i % 7 - 3, i % 11 - 5) / 100);
        for (var step = 0; step < Steps; step++)
        {
            foreach (ref var ball in _balls.AsSpan())
            {
                ball.Place += ball.Speed;
                if (ball.Place.LengthSquared() < 1 || Vector2.Dot(ball.Place, ball.Speed) < 0) continue;
                ball.Speed = Vector2.Reflect(ball.Speed, Vector2.Normalize(ball.Place));
            }
        }
    }
}
