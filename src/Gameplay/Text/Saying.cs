using System.Runtime.CompilerServices;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Sets what a label or a part of the kit shows, in the player's language: <c>new PushButton().At(40, 300, 400, 110).Key("yes")</c>. Each
/// method throws for an object that cannot show such a text.
/// </summary>
public static class Saying
{
    /// <summary>Shows the text of a key, with fixed values.</summary>
    public static SceneObject Key(this SceneObject o, string key, params object[] values) =>
        o.Says(TextLine.Main, new LocalizedText(key) { Values = values });

    /// <summary>Shows the text of a key with a value that changes, or a tuple of several.</summary>
    public static SceneObject Key<T>(this SceneObject o, string key, Func<T> values) => o.Shows(values, Filling<T>(key));

    /// <summary>Shows the text of a key in the second line, with fixed values.</summary>
    public static SceneObject NoteKey(this SceneObject o, string key, params object[] values) =>
        o.Says(TextLine.Note, new LocalizedText(key) { Values = values, Line = TextLine.Note });

    public static SceneObject NoteKey<T>(this SceneObject o, string key, Func<T> values) => o.Shows(values, Filling<T>(key), TextLine.Note);

    /// <summary>
    /// Shows a value that changes, formatted by the second function, if there is one. The value is read every frame, so texts should only
    /// be put together in the second function.
    /// </summary>
    public static SceneObject Shows<T>(this SceneObject o, Func<T> value, Func<T, string>? text = null, TextLine line = TextLine.Main) =>
        o.Says(line, new ValueText<T> { Read = value, Write = text ?? (static x => x?.ToString() ?? ""), Line = line });

    /// <summary>Shows the time left: in the second line of a part that has one, otherwise as its text.</summary>
    /// <param name="key">The key of a text with a placeholder for the time.</param>
    public static SceneObject Countdown(
        this SceneObject o, Func<TimeSpan> left, Action? ended = null, TimeForm form = TimeForm.TwoUnits, string key = "") =>
        o.Countdown(() => left().TotalSeconds, ended, form, key);

    public static SceneObject Countdown(
        this SceneObject o, Func<double> seconds, Action? ended = null, TimeForm form = TimeForm.TwoUnits, string key = "")
    {
        var line = o.Get<INoted>() is null ? TextLine.Main : TextLine.Note;
        return o.Says(line, new Countdown { Seconds = seconds, Ended = ended, Form = form, Key = key, Line = line });
    }

    static SceneObject Says(this SceneObject o, TextLine line, Component writer)
    {
        o.PartWith(line);
        return o.With(writer);
    }

    static Func<T, string> Filling<T>(string key) => value =>
        Loc.Format(key, value is ITuple several ? [.. Enumerable.Range(0, several.Length).Select(i => several[i]!)] : [value!]);
}
