namespace Spindrift.Tests;

/// <summary>No time passes in the game while its workers are busy, so that it means the same on every machine.</summary>
static class Waiting
{
    const int MostFrames = 3600;

    static readonly TimeSpan s_longestWork = TimeSpan.FromMinutes(2);

    public static void Until(this TestGame game, Func<bool> isSo)
    {
        for (var frame = 0; !isSo(); frame++)
        {
            Assert.True(frame < MostFrames, "What the test waits for does not happen");
            game.AwaitWorkers();
            game.Step();
        }
    }

    public static void UntilBallFlies(this TestGame game) => game.Until(static () => LevelManager.Instance is { IsActive: true });

    public static void AwaitWorkers(this TestGame game) =>
        Assert.True(game.Game.MainThread.AwaitWorkers(s_longestWork), "A worker comes to no end");
}
