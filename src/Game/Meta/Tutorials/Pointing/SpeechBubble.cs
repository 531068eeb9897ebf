using System.Numerics;

namespace Spindrift.Meta;

/// <summary>A short text of a tutorial. The bubble adapts its size to it.</summary>
public sealed class SpeechBubble : Component
{
    const float WidestText = 720, PadX = 44, PadY = 28, Margin = 24;

    readonly Label _text = Fonts.Body(46, Palette.Ink).Tells(align: TextAlign.Centre);
    readonly BubbleFace _face = new() { Radius = 36 };
    readonly Follower _view;
    string _key = "";

    public SpeechBubble()
    {
        this.In(Box.Of(0, 0), _text.In(Box.Fill(PadX, PadY, PadX, PadY))).With(_face);
        _view = this.Follow(Fill).Language();
    }

    /// <summary>Shows the text of a key, or hides the bubble if there is none.</summary>
    public void Say(string? key)
    {
        _key = key ?? "";
        Object.ActiveSelf = _key != "";
        _view.Refresh();
    }

    /// <summary>Places the bubble's tip at a point relative to the parent's centre, and keeps the bubble within the parent.</summary>
    public void PlaceAt(Vector2 tail, bool isBelow)
    {
        var box = Object.Box!;
        var (width, edge) = (box.SizeDelta.X, Object.Parent!.Box!.Size.X / 2 - Margin);
        if (width <= 0) return;
        (_face.IsBelow, box.Place) = (isBelow, tail);
        _face.HangAt(tail.X, width, -edge, edge);
    }

    /// <summary>Adds colours to a text: the accent colour for parts in square brackets, red for parts in braces.</summary>
    internal static string Marked(string text, Color accent) => text
        .Replace("[", $"<color=#{accent.ToHex()}>").Replace("]", "</color>").Replace("{", "<color=#FF2A2A>").Replace("}", "</color>");

    void Fill()
    {
        if (_key == "") return;
        (_text.Text, _text.Wraps) = (Marked(Loc.Get(_key), Palette.CoralLo), false);
        var whole = _text.PreferredSize.X + 2;
        var lines = MathF.Ceiling(whole / WidestText);
        var width = lines > 1 ? whole / lines + 110 : whole;       // lines of similar length, with room for a word that moves down
        _text.Wraps = true;
        Object.Box!.SizeDelta = new Vector2(width + 2 * PadX, _text.PreferredHeight(width) + 2 * PadY);
    }
}
