using System.Numerics;

namespace Spindrift.Engine;

/// <summary>The caret, where typing goes on.</summary>
public sealed partial class Label
{
    /// <summary>The index of the character behind the caret; negative when there is none.</summary>
    internal int Caret { get; set; } = -1;

    /// <summary>The index of the character whose front edge is nearest to a point.</summary>
    internal int CharacterAt(Vector2 local)
    {
        Lay();
        var (nearest, distance) = (Text.Length, Vector2.DistanceSquared(CaretPlace(Text.Length).Centre, local));
        foreach (ref readonly var letter in _paragraph.Letters)
        {
            var away = Vector2.DistanceSquared(CaretPlace(letter.Source).Centre, local);
            if (away < distance) (nearest, distance) = (letter.Source, away);
        }
        return nearest;
    }

    Rect CaretPlace(int character)
    {
        Lay();
        var lines = _paragraph.Lines;
        var letters = _paragraph.Letters;
        var at = 0;
        while (at < letters.Length && letters[at].Source < character) at++;
        var line = 0;
        while (line < lines.Length - 1 && lines[line + 1].First <= at) line++;
        var pen = new Pen(this);
        var (x, baseline) = pen.Begin(line);
        for (var i = lines[line].First; i < at; i++) x += letters[i].Advance(_usedSize, Style.Tracking);
        var width = Math.Max(2, _usedSize * 0.07f);
        return new Rect(x - width / 2, baseline - _usedSize * 0.2f, width, _usedSize * 1.1f);
    }
}
