/*
 * Tests how a hanging game is noticed, reported and, if the parameters ask for it, ended. The
 * constructor builds the chain in order: game with a window that can be watched, crash reporter,
 * the ANRReporter it makes available, parameters, and finally the component that quits. The first
 * test simulates the hang and plays time forward, the second waits in real time for the supervisor
 * to act by itself.
 */
using Spindrift.Core;

namespace Spindrift.Tests;

public sealed class HangTests : IDisposable
{
    readonly QuietWindow _window = new();
    readonly TestGame _game;
    readonly Parameters _parameters = new();
    readonly CrashReporter _crashes;
    int _detected;

    public HangTests()
    {
        _game = TestGame.Start(new Devices { Window = _window });
        CustomBuildSettings.Instance.offlineBuild = true;
        _crashes = new CrashReporter("", "test", "");
        // ANRReporter is looked up only after the crash reporter was constructed; the handler
        // counts how often a hang is announced.
        D.I<ANRReporter>()!.PossibleANRDetected += () => _detected++;
        ComponentProvider.RegisterComponent(typeof(IGameParameters), _parameters);
        _game.Add(new SceneObject { new QuitOnPossibleANR() });
    }

    public void Dispose() => _game.Dispose();

    sealed class Parameters : IGameParameters
    {
        /// <summary>
        /// The keys carry the values that the supervisor should take over; a key that is missing
        /// gives the caller's default.
        /// </summary>
        public readonly Dictionary<string, int> Values = new() { ["falseDelay"] = 10, ["checkInterval"] = -5, ["checkTimeout"] = 20 };

        public event Action? OnChanged;

        public bool IsLoaded { get; private set; }

        /// <summary>
        /// The values count as loaded only from here on, so the test can run frames before and
        /// after they arrive.
        /// </summary>
        public void Load()
        {
            IsLoaded = true;
            OnChanged?.Invoke();
        }

        public string GetString(string key, string defaultValue) => defaultValue;

        /// <summary>
        /// The presence of the key alone means true, whatever its number; without "anr" the default
        /// of the caller is returned.
        /// </summary>
        public bool GetBool(string block, string key, bool defaultValue) => Values.ContainsKey(key) || defaultValue;

        public int GetInt(string block, string key, int defaultValue) => Values.GetValueOrDefault(key, defaultValue);

        public float GetFloat(string block, string key, float defaultValue) => GetInt(block, key, (int)defaultValue);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(true, 3)]
    public void A_game_that_hung_tells_of_it_once_and_ends_when_the_parameters_say_so(bool quits, int pause)
    {
        if (quits) _parameters.Values["anr"] = 1;
        _parameters.Values["pause"] = pause;
        // Frames run before the parameters are loaded, so the change event has to be what brings
        // the values to the supervisor.
        _game.Step(2);
        _parameters.Load();
        _game.Step(2);
        var supervisor = Find.First<ANRSupervisor>()!;
        Assert.Equal((10, 20), (supervisor.FalsePositiveDelay, supervisor.CheckTimeout));
        _crashes.GenerateANR();
        Assert.Contains("\"thread\":\"main\"", supervisor.GetReport());
        _game.Play(1.1f);
        _game.Play(1.1f);
        // The hang is announced once although time goes on for two stretches of 1.1 seconds.
        Assert.Equal(1, _detected);
        // Without a pause the window is closed by now. With a pause of 3 it must still be open and
        // closes only after the 3 seconds played next.
        Assert.Equal(quits && pause == 0, _window.IsClosed);
        _game.Play(pause);
        Assert.Equal(quits, _window.IsClosed);
    }

    [Fact]
    public void A_game_that_does_not_come_back_can_be_ended()
    {
        using var ended = new ManualResetEventSlim();
        _game.Add(new SceneObject
        {
            new ANRSupervisor
            {
                // End only sets the event here, so the test outlives it and can see that it was
                // called.
                CheckInterval = 1, CheckTimeout = 1, FalsePositiveDelay = 1, ReportSendDuration = 1, QuitOnANR = true, End = ended.Set,
            },
        });
        // No frame is run while this waits, just as in a game that hangs, so End has to be called
        // from another thread. The minute is only the upper limit.
        Assert.True(ended.Wait(TimeSpan.FromMinutes(1)));
    }
}
