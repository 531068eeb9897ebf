using System.Text;

namespace Spindrift.Engine;

/// <summary>
/// Turns a text into letters, and the letters into lines. Its arrays are reused, so that a number
/// which changes every frame makes no garbage.
/// </summary>
sealed class Paragraph
{
    /// <summary>Height of a picture between letters, as a share of the text size.</summary>
    const float PictureHeight = 1.16f;

    Letter[] _letters = [];
    Line[] _lines = new Line[1];
    int _count, _lineCount;
    Letter _dots;
    TextSettings _settings = null!;
    Font _font = null!;
    TextStyle _style = null!;
    int _evenLines;

    internal ReadOnlySpan<Letter> Letters => _letters.AsSpan(0, _count);

    internal ReadOnlySpan<Line> Lines => _lines.AsSpan(0, _lineCount);

    /// <summary>The three dots at the end of a line that <see cref="Line.HasDots"/>.</summary>
    internal ref readonly Letter Dots => ref _dots;

    /// <summary>The width of the longest line.</summary>
    internal float Width { get; private set; }

    internal float Height { get; private set; }

    /// <summary>Whether a word had to be broken because it is longer than a line.</summary>
    internal bool BreaksWords { get; private set; }

    /// <param name="evenLines">Up to this many lines are made about equally long.</param>
    internal void Read(string text, TextStyle style, float size, bool hasTags, int evenLines)
    {
        _settings = TextSettings.Current;
        _font = _settings.FontOf(style.Font);
        _style = style;
        _evenLines = evenLines;
        _count = 0;
        if (_letters.Length < text.Length && text.Length < 16) _letters = new Letter[(text.Length + 3) / 4 * 4];
        var markup = new Markup(_settings, size);
        for (var at = 0; at < text.Length;)
        {
            var source = at;
            if (hasTags && text[at] == '<' && markup.Read(text.AsSpan(at)) is > 0 and var length)
            {
                at += length;
                if (markup.Picture is { } picture) Add(picture, markup, source);
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(at), out var rune, out var taken);
            at += taken;
            if (Letter.IsInvisible(rune.Value)) continue;
            if (style.IsUpperCase) rune = Rune.ToUpperInvariant(rune);
            ref var letter = ref Next();
            letter = Make(rune.Value == '\t' ? ' ' : rune.Value, markup.Look);
            letter.Source = source;
            // French puts a space before these marks, and no line may end there.
            if (letter.Code is '!' or '?' or ':' or ';' or '»' && _count > 1 && _letters[_count - 2].Code == ' ')
                _letters[_count - 2].Code = '\u00A0';
        }
    }

    /// <summary>Breaks the text into lines for a size, none longer than the width.</summary>
    internal void Break(float size, float width)
    {
        _lineCount = 0;
        BreaksWords = false;
        var first = 0;
        do
        {
            first = NextLines(first, size, width);
        }
        while (first < _count);
        if (_count > 0 && _letters[_count - 1].Code == Letter.Break) AddLine(_count, _count, size);
        Measure();
    }

    /// <summary>Cuts off what does not fit and puts three dots in its place.</summary>
    internal void Shorten(float size, float width, float height)
    {
        var fitting = 0;
        for (var sum = 0f; fitting < _lineCount && (sum += _lines[fitting].Height) <= height + Slack;) fitting++;
        fitting = Math.Max(1, fitting);
        var isCut = fitting < _lineCount;
        _lineCount = fitting;
        for (var i = 0; i < fitting; i++)
            if (_lines[i].Width > width + Slack || (isCut && i == fitting - 1)) Shorten(ref _lines[i], size, width);
        Measure();
    }

    /// <summary>The distance from the top of the first line down to a line's baseline.</summary>
    internal float Baseline(int line, float size)
    {
        var top = 0f;
        for (var i = 0; i < line; i++) top += _lines[i].Height;
        return top + (_lines[line].Height + (_font.Ascent - _font.Descent) * _lines[line].Scale * size) / 2;
    }

    /// <summary>Height of the capitals of a line.</summary>
    internal float CapHeight(int line, float size) => _font.CapHeight * _lines[line].Scale * size;

    // Sums of the same numbers in another order may differ by this much.
    const float Slack = 0.01f;

    void Measure()
    {
        Width = Height = 0;
        foreach (ref readonly var line in Lines)
        {
            Width = Math.Max(Width, line.Width);
            Height += line.Height;
        }
    }

    void Shorten(ref Line line, float size, float width)
    {
        _dots = Make('…', line.End > line.First ? _letters[line.End - 1].Look : Look.Plain);
        var used = _dots.Advance(size, _style.Tracking);
        var end = line.First;
        for (; end < line.End; end++)
        {
            var advance = _letters[end].Advance(size, _style.Tracking);
            if (used + advance - _style.Tracking > width) break;
            used += advance;
        }
        while (end > line.First && Letter.IsSpace(_letters[end - 1].Code)) used -= _letters[--end].Advance(size, _style.Tracking);
        line.End = end;
        line.HasDots = true;
        line.Width = used - _style.Tracking;
    }

    /// <summary>Adds all lines up to the next break in the text, about equally long, so that no word stands alone in the last.</summary>
    /// <returns>The index of the letter that begins the next line.</returns>
    int NextLines(int first, float size, float width)
    {
        var before = _lineCount;
        var next = Fill(first, size, width);
        var count = _lineCount - before;
        if (BreaksWords || count == 1 || count > _evenLines) return next;
        var (fits, fails) = (width, width / 2);
        while (fits - fails > size / 4)
        {
            var middle = (fits + fails) / 2;
            _lineCount = before;
            Fill(first, size, middle);
            if (BreaksWords || _lineCount - before > count) fails = middle;
            else fits = middle;
            BreaksWords = false;
        }
        _lineCount = before;
        return Fill(first, size, fits);
    }

    int Fill(int first, float size, float width)
    {
        do
        {
            first = NextLine(first, size, width);
        }
        while (first < _count && _letters[first - 1].Code != Letter.Break);
        return first;
    }

    /// <returns>The index of the letter that begins the next line.</returns>
    int NextLine(int first, float size, float width)
    {
        var used = 0f;
        var afterWord = -1;
        for (var at = first; at < _count; at++)
        {
            ref var letter = ref _letters[at];
            if (letter.Code == Letter.Break)
            {
                AddLine(first, at, size);
                return at + 1;
            }
            var advance = letter.Advance(size, _style.Tracking);
            if (at > first && used + advance - _style.Tracking > width + Slack && !Letter.IsSpace(letter.Code))
            {
                BreaksWords |= afterWord < 0;
                var end = afterWord < 0 ? at : afterWord;
                AddLine(first, end, size);
                return end;
            }
            used += advance;
            if (letter.EndsWord) afterWord = at + 1;
        }
        AddLine(first, _count, size);
        return _count;
    }

    void AddLine(int first, int end, float size)
    {
        // Spaces where a line was broken reach beyond it and do not count when it is aligned.
        var isBroken = end < _count && _letters[end].Code != Letter.Break;
        while (isBroken && end > first && Letter.IsSpace(_letters[end - 1].Code)) end--;
        float width = 0, scale = 0;
        for (var i = first; i < end; i++)
        {
            width += _letters[i].Advance(size, _style.Tracking);
            scale = Math.Max(scale, _letters[i].Look.Scale);
        }
        if (first == end) scale = _count == 0 ? 1 : _letters[Math.Min(first, _count - 1)].Look.Scale;
        else width -= _style.Tracking;
        if (_lineCount == _lines.Length) Array.Resize(ref _lines, _lineCount * 2);
        var height = _style.LineHeight * scale * size;
        _lines[_lineCount++] = new Line { First = first, End = end, Width = width, Height = height, Scale = scale };
    }

    Letter Make(int code, in Look look)
    {
        var letter = new Letter { Code = code, Look = look, Font = _font };
        if (code != Letter.Break) letter.Glyph = _settings.GlyphOf(code, ref letter.Font);
        return letter;
    }

    void Add(Sprite picture, in Markup markup, int source)
    {
        var width = PictureHeight * picture.Size.X / Math.Max(1, picture.Size.Y);
        ref var letter = ref Next();
        letter = new Letter
        {
            Code = Letter.PictureCode, Look = markup.Look, Source = source, Picture = picture, IsTinted = markup.IsTinted, Font = _font,
            Glyph = new Glyph(picture.Uv, new Rect(0, (_font.CapHeight - PictureHeight) / 2, width, PictureHeight), width),
        };
    }

    ref Letter Next()
    {
        if (_count == _letters.Length) Array.Resize(ref _letters, Math.Max(16, _count * 2));
        return ref _letters[_count++];
    }
}

/// <summary>The letters from <see cref="First"/> up to, without, <see cref="End"/>.</summary>
struct Line
{
    internal int First, End;
    internal float Width, Height;

    /// <summary>The largest scale of any letter in the line.</summary>
    internal float Scale;
    internal bool HasDots;
}
