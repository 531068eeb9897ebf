/*
 * Makes sure that an error cannot pass unnoticed in a test: TestGame raises a FaultException in
 * Step or Dispose unless the fault was announced with Expect. The first three tests plant faults
 * in different ways, counts and moments. The last one lets exceptions escape on threads that
 * belong to no game, sends them to a game through Strays.GoTo and waits until a CrashReporter has
 * posted them to a collector.
 */
using System.Runtime.CompilerServices;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

/// <summary>Strays belong to the whole process, so nothing runs beside these.</summary>
[CollectionDefinition(nameof(FaultTests), DisableParallelization = true)]
[Collection(nameof(FaultTests))]
public class FaultTests
{
    [Theory]
    [InlineData("log")]
    [InlineData("component")]
    [InlineData("console")]
    [InlineData("console only")]
    [InlineData("console exception")]
    [InlineData("listener")]
    public void A_fault_fails_the_test_whatever_the_devices_and_the_build_mode(string way)
    {
        // The device drops each line and the console prints nothing, so the fault can be noticed
        // neither by written output nor by the build mode.
        using var game = TestGame.Start(new Devices { Log = new NoLog() });
        DebugConsole.Init(false, false, false);
        // In the "listener" case the assertion itself throws inside the event, set off by the
        // harmless line below; in the other cases it holds and does nothing.
        Log.Received += _ => Assert.True(way != "listener", "planted");
        if (way == "log") Log.Error("planted");
        else if (way == "component") game.Add(new SceneObject { new Broken() });
        else if (way == "console") DebugVerbose.Error("planted");
        else if (way == "console only") DebugConsole.LogConsoleOnly("planted", LogLevel.Error);
        else if (way == "console exception") DebugConsole.Log(new InvalidOperationException("planted"));
        else Log.Info("harmless");
        // The broken component fails only in this step, the other ways have failed before it; all
        // of them must come out here.
        Assert.Contains("planted", Assert.Throws<FaultException>(() => game.Step()).Message);
    }

    [Theory]
    [InlineData(1, null, true)]
    [InlineData(2, 2, true)]
    [InlineData(0, null, false)]
    [InlineData(2, 1, false)]
    public void An_expected_fault_has_to_come(int comes, int? times, bool passes)
    {
        // There is no using here, because Dispose is what is tested: it throws if the expected
        // fault has not come or has come too often. Without a number of times, one fault is
        // enough.
        var game = TestGame.Start();
        game.Expect("planted", times);
        for (var i = 0; i < comes; i++) Log.Error("a planted error");
        game.Step();
        Assert.Equal(passes, Record.Exception(game.Dispose) is null);
    }

    [Fact]
    public void A_fault_after_the_last_frame_is_not_excused_by_another_that_was_expected()
    {
        var game = TestGame.Start();
        game.Expect("one");
        Log.Error("one");
        // No frame follows, so only Dispose can find this second fault, and the expectation for
        // "one" must not cover it.
        Log.Error("two");
        Assert.Contains("two", Assert.Throws<FaultException>(game.Dispose).Message);
    }

    [Theory]
    [InlineData("thread")]
    [InlineData("pool")]
    [InlineData("task")]
    [InlineData("logged")]
    public void An_exception_on_a_thread_without_a_game_ends_in_a_crash_report(string where)
    {
        // Exceptions of forgotten tasks surface when the tasks are finalized, so old ones are
        // flushed out before strays are directed to this game.
        Collect();      // what earlier tests have left
        using var game = TestGame.Start();
        game.Expect("stray", times: 1);
        // Declared after the game and therefore disposed before it, so strays are no longer sent
        // to a game that has ended.
        using var strays = Strays.GoTo(game.Game);
        var collector = new Collector();
        ComponentProvider.RegisterComponent(typeof(ICrashCollector), collector);
        // An offline build would post nothing, and the loop below would wait in vain.
        CustomBuildSettings.Instance.offlineBuild = false;
        _ = new CrashReporter("", "test", "1");

        Throw(where);
        // When the report comes depends on other threads and on the garbage collector, so both are
        // pushed again and again, for 60 seconds at most. Finish lets a report that has begun
        // arrive.
        for (var begun = Environment.TickCount64; collector.Report is null && Environment.TickCount64 - begun < 60_000;)
        {
            Collect();
            game.Finish();
        }
        Assert.Contains("stray", collector.Report);
    }

    /// <summary>
    /// Kept out of line so that no reference to the task stays in the frame of the test, where it
    /// could keep the task from being collected.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Throw(string where)
    {
        // New threads and tasks would otherwise inherit the execution context of the test with its
        // AsyncLocal values. It is restored when the method ends.
        using var withoutGame = ExecutionContext.SuppressFlow();
        if (where == "thread") new Thread(Fail).Start();
        else if (where == "pool") ThreadPool.QueueUserWorkItem(static _ => Fail());
        else if (where == "task") _ = Task.Run(Fail);
        else new Thread(static () => DebugConsole.Log(new InvalidOperationException("stray"))).Start();

        static void Fail() => throw new InvalidOperationException("stray");
    }

    static void Collect()
    {
        GC.Collect();
        // Collecting only queues the finalizers; waiting makes sure that they have run.
        GC.WaitForPendingFinalizers();
    }

    sealed class Collector : ICrashCollector
    {
        /// <summary>
        /// Written by whichever thread posts and read in the loop of the test, hence volatile.
        /// </summary>
        public volatile string? Report;

        public int Post(string url, byte[] form)
        {
            Report = System.Text.Encoding.UTF8.GetString(form);
            return 200;
        }
    }

    sealed class Broken : Component
    {
        protected override void Update() => throw new InvalidOperationException("planted");
    }

    sealed class NoLog : ILogDevice
    {
        public void Write(in LogLine line) { }
    }
}
