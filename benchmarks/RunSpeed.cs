namespace Spindrift.Bench;

/// <summary>Seconds of play, one level after the other at 60 frames a second, that one second simulates without a window.</summary>
sealed class RunSpeed() : Figure("run.speed", "seconds/second")
{
    const int Frames = 60 * 600;

    protected override double Round()
    {
        using var game = new HeadlessGame();
        return Frames / 60.0 / Time(Frames, _ => game.Game.Step(1 / 60f));
    }
}
