using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>One of the two texts that a part can show.</summary>
public enum TextLine
{
    Main,

    /// <summary>The less important one: a button's note, a side button's timer, the level of an upgrade or a card.</summary>
    Note,
}

/// <summary>A part with a second, less important line.</summary>
public interface INoted : IText
{
    string Note { get; set; }
}

public static class TextLines
{
    /// <summary>The component on the object that shows this line. Throws when there is none.</summary>
    public static IText PartWith(this SceneObject o, TextLine line) => (line == TextLine.Note ? o.Get<INoted>() : o.Get<IText>())
        ?? throw new InvalidOperationException($"Nothing on {o.Name} shows a {(line == TextLine.Note ? "second line" : "text")}");

    public static void Write(this SceneObject o, TextLine line, string text)
    {
        var part = o.PartWith(line);
        if (line == TextLine.Note) ((INoted)part).Note = text;
        else part.Text = text;
    }
}
