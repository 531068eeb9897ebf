using System.Diagnostics.CodeAnalysis;
using Spindrift.Dormant;

namespace Spindrift.Tests;

/// <summary>
/// A game of its own for one test: nothing is drawn, nothing stays behind. An error or exception in its log fails the test, after
/// the frame or when the game ends, unless the test has said that it <see cref="Expect"/>s it.
/// </summary>
[SuppressMessage("Design", "CA1001", Justification = "Dispose ends the game")]
sealed partial class TestGame : IDisposable
{
    public const float Frame = 1 / 60f;

    readonly FaultWatch _faults;
    readonly Failed _failed;
    bool _hasFailed;

    // What Dispose throws takes the place of an assertion that is on its way out, so that one is kept to be told as well.
    static TestGame() => AppDomain.CurrentDomain.FirstChanceException += static (_, thrown) =>
    {
        if (thrown.Exception is Xunit.Sdk.XunitException && Game.IsRunning) Game.Shared<Failed>().Assertion = thrown.Exception;
    };

    TestGame(Devices? devices, int seed)
    {
        Game = new Game(devices, seed);
        _faults = new FaultWatch();
        _failed = Game.Shared<Failed>();
        ChooseMode();
    }

    public Game Game { get; }

    /// <summary>The lines logged so far.</summary>
    public IReadOnlyList<LogLine> Log => ((QuietLog)Game.Devices.Log).Lines;

    /// <summary>A game with an empty scene.</summary>
    public static TestGame Start(Devices? devices = null, int seed = 1) => new(devices, seed);

    /// <summary>A game that runs the given scene; the function is called inside the game.</summary>
    public static TestGame Start(Func<SceneObject> scene, Devices? devices = null, int seed = 1)
    {
        var game = new TestGame(devices, seed);
        game.Game.Root.Add(scene());
        return game;
    }

    /// <summary>
    /// Expects errors or exceptions that contain the text, the given number of times or at least once. Call it before the frame.
    /// </summary>
    public void Expect(string text, int? times = null) => _faults.Expect(text, times);

    /// <summary>Allows errors that contain the text, for a test that cannot know whether they come.</summary>
    public void Allow(string text) => _faults.Allow(text);

    public SceneObject Add(SceneObject o)
    {
        Game.Root.Add(o);
        return o;
    }

    /// <summary>Puts things on a canvas as large as the window.</summary>
    public SceneObject AddCanvas(params SceneObject[] content) => Add(new SceneObject("Canvas", new Box()) { new Canvas(), content });

    /// <summary>Draws the current frame and returns what the graphics card would get.</summary>
    public Painter Draw()
    {
        var painter = new Painter();
        Game.View.Fill(painter);
        return painter;
    }

    public void Step(int frames = 1, float seconds = Frame)
    {
        for (var i = 0; i < frames; i++)
        {
            Game.Step(seconds);
            Game.EndFrame();
            _hasFailed |= _faults.Unexpected != null;
            _faults.Check();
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
        if (_hasFailed) return;
        try
        {
            _faults.CheckAtEnd();
        }
        catch (FaultException e)
        {
            _hasFailed = true;
            throw new FaultException(e.Message, _failed.Assertion);
        }
    }

    static partial void ChooseMode();

    sealed class Failed
    {
        public Exception? Assertion;
    }
}
