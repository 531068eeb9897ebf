/*
 * Starts a CrashReporter and shows eight buttons, one for each of four kinds of message on each of
 * two threads. A click logs the button's own caption, directly or through HardTaskManager, so the
 * text that reaches the collector tells which button caused it.
 */
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Core;

/// <summary>Buttons that log one message of each kind, to test what reaches the collector.</summary>
public sealed class CrashReportTest : Component
{
    /// <summary>The token for the test collector.</summary>
    public string accessToken = "";

    protected override void Wake()
    {
        // The reporter needs no field, since its constructor subscribes it to both logs. Under
        // "test" its pause is 0, so exceptions in quick succession are each reported.
        _ = new CrashReporter(accessToken, "test", "0.1");
        var buttons = new Column { Spacing = 12, Pack = Pack.Start }.In(Box.At(20, 20, 620, 900));
        foreach (var thread in new[] { "main", "other" })
        {
            foreach (var (kind, log) in Kinds())
            {
                var text = $"{kind} in {thread} thread";
                buttons.Add(new PushButton(text, thread == "main" ? () => log(text) : () => Elsewhere(log, text)).In(Box.Across(90)));
            }
        }
        Object.Add(new SceneObject("Buttons", Box.Fill()) { new Canvas(), buttons });
    }

    static (string Kind, Action<string> Log)[] Kinds() =>
    [
        ("log", static text => DebugConsole.Log(text)),
        ("warning", static text => Log.Warning(text)),
        ("error", static text => Log.Error(text)),
        ("exception", static text => throw new InvalidOperationException(text)),
    ];

    static void Elsewhere(Action<string> log, string text) => HardTaskManager.runHardTask(_ =>
    {
        log(text);
        return null;
    });
}
