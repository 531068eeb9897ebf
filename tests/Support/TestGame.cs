using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Tests;

/// <summary>A game of its own for one test: nothing is drawn, nothing stays behind.</summary>
[SuppressMessage("Design", "CA1001", Justification = "Dispose ends the game")]
sealed class TestGame : IDisposable
{
    public const float Frame = 1 / 60f;

    readonly QuietLog _log = new();

    TestGame(Devices? devices, int seed) => Game = new Game(devices ?? new Devices { Log = _log }, seed);

    public Game Game { get; }

    /// <summary>What was logged so far, in the devices that the game brought itself.</summary>
    public IReadOnlyList<LogLine> Log => _log.Lines;

    /// <summary>A game with an empty scene.</summary>
    public static TestGame Start(Devices? devices = null, int seed = 1) => new(devices, seed);

    /// <summary>A game that runs the given scene; the function is called inside the game.</summary>
    public static TestGame Start(Func<SceneObject> scene, Devices? devices = null, int seed = 1)
    {
        var game = new TestGame(devices, seed);
        game.Game.Root.Add(scene());
        return game;
    }

    public SceneObject Add(SceneObject o)
    {
        Game.Root.Add(o);
        return o;
    }

    public void Step(int frames = 1, float seconds = Frame)
    {
        for (var i = 0; i < frames; i++)
        {
            Game.Step(seconds);
            Game.EndFrame();
        }
    }

    public void Play(float seconds) => Step((int)MathF.Ceiling(seconds / Frame));

    /// <summary>Plays on until no worker is busy and every result has come back.</summary>
    public void Finish()
    {
        do
        {
            Step();
            if (Game.MainThread.IsAwaited) Thread.Sleep(1);
        }
        while (Game.MainThread.IsAwaited);
    }

    public void Dispose()
    {
        Game.Dispose();
        (Game.Devices.Machine as PlainMachine)?.Dispose();
    }
}
