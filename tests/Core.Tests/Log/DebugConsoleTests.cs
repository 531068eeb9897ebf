/*
 * Checks where a line goes that is given to DebugConsole: to the game's log if its level is
 * printed, otherwise to the subscribers of LogMessageReceivedThreaded. DebugModel.Init chooses the
 * build mode, and its flags are then handed to DebugConsole.Init, so the two calls must come in
 * that order. The tests compare the lines in _game.Log with those collected in _heard. The last
 * test looks at the text that names the callers of a method.
 */
using Spindrift.Core;

namespace Spindrift.Tests;

public sealed class DebugConsoleTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly List<(string Text, string Stack, LogLevel Type)> _heard = [];

    public void Dispose() => _game.Dispose();

    /// <summary>Who gets an ordinary line, a warning and an error in each build mode.</summary>
    [Theory]
    [InlineData(DebugModel.Settings.release, "")]
    [InlineData(DebugModel.Settings.debug, "Log Warning Error")]
    [InlineData(DebugModel.Settings.bot, "Log Warning Error")]
    [InlineData(DebugModel.Settings.debugWithoutLogs, "Error")]
    [InlineData(DebugModel.Settings.playtest, "")]
    [InlineData((DebugModel.Settings)7, "")]
    public void What_the_build_mode_does_not_print_reaches_the_subscribers(DebugModel.Settings mode, string printed)
    {
        // The error is logged twice, once by each call in the loop, and counts as a fault in each
        // mode, also where it is not printed.
        _game.Expect("a Error", times: 2);
        DebugModel.Init(mode);
        DebugConsole.Init(DebugModel.EnablePlinthLogs, DebugModel.EnablePlinthLogWarnings, DebugModel.EnablePlinthLogErrors);
        DebugConsole.LogMessageReceivedThreaded += (text, stack, type) => _heard.Add((text, stack, type));
        // Lines that starting the game may have logged are skipped later by this count.
        var before = _game.Log.Count;

        var levels = new[] { LogLevel.Log, LogLevel.Warning, LogLevel.Error };
        foreach (var level in levels)
        {
            DebugConsole.Log($"a {level}", level);
            DebugConsole.LogConsoleOnly($"a {level}", level);
        }

        var lines = _game.Log.Skip(before).ToList();
        // Both calls print a line for a level that is on, so the levels are made distinct before
        // they are compared.
        Assert.Equal(printed, string.Join(" ", lines.Select(l => l.Level).Distinct()));
        // The context stands before the two colons and is empty here; with the object "Door" the
        // text below becomes "Door::opens".
        Assert.All(lines, l => Assert.Equal($"::a {l.Level}", l.Text));
        // Subscribers get each unprinted level once although two calls were made: what
        // LogConsoleOnly is given does not reach them.
        Assert.Equal(levels.Where(l => !printed.Contains($"{l}")).Select(l => ($"a {l}", l)), _heard.Select(h => (h.Text, h.Type)));
        // Warnings and errors bring a stack that begins in DebugConsole itself, while an ordinary
        // line does not.
        Assert.All(_heard, h => Assert.Equal(h.Type != LogLevel.Log, h.Stack.StartsWith($"at {typeof(DebugConsole).FullName}")));
    }

    [Fact]
    public void Contexts_and_exceptions_say_where_they_come_from()
    {
        _game.Expect("on purpose");
        _game.Expect("a subscriber that fails");
        var o = new SceneObject("Door");
        DebugConsole.Log("opens", o);
        // Record.Exception catches what Fail throws, so the exception carries the stack trace that
        // is looked for below.
        DebugConsole.Log(Record.Exception(Fail)!);
        Assert.Equal(("Door::opens", (object)o), (_game.Log[0].Text, _game.Log[0].Context));
        Assert.Contains("InvalidOperationException: on purpose", _game.Log[1].Text);
        Assert.Contains(nameof(Fail), _game.Log[1].Stack);
        Assert.Contains(nameof(Contexts_and_exceptions_say_where_they_come_from), _game.Log[1].Stack);

        DebugConsole.Init(false, false, false);
        // The subscriber logs and then throws. It must still be called only once, so its own line
        // may not come back to it, and its exception must end as a fault in the log rather than
        // reach the caller.
        DebugConsole.LogMessageReceivedThreaded += (text, stack, type) =>
        {
            _heard.Add((text, stack, type));
            DebugConsole.Log("a subscriber that logs");
            throw new InvalidOperationException("a subscriber that fails");
        };
        DebugConsole.Log(Record.Exception(Fail)!);
        // For an exception, the message is put before the stack, parted by " :: ".
        Assert.StartsWith("on purpose :: ", Assert.Single(_heard).Stack);
        Assert.Contains("a subscriber that fails", _game.Log[^1].Text);

        static void Fail() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void The_caller_chain_names_who_asked()
    {
        // One frame gives the direct caller, more frames add those further out after an arrow.
        // Frames of the skipped type are left out, and without any frame the answer is "unknown".
        Assert.Equal("DebugConsoleTests.Inner", Inner(null, 1));
        Assert.StartsWith("DebugConsoleTests.Inner <- DebugConsoleTests.The_caller_chain_names_who_asked", Inner(null, 6));
        Assert.DoesNotContain("DebugConsoleTests", Inner(typeof(DebugConsoleTests), 6));
        Assert.Equal("unknown", Inner(null, 0));
    }

    /// <summary>
    /// The chain is read from the stack, so Inner must keep its own frame. NoInlining prevents it
    /// from being merged into the test, and the concatenation after the call keeps the call from
    /// being a tail call.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    static string Inner(Type? skipped, int frames) => DebugConsole.GetCallerChain(skipped, frames) + "";
}
