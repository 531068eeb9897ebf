/*
 * Draws a label as textured quads. Draw lays the text out, has Ink rebuild the vertices when they
 * no longer fit, and hands them to the painter in runs of one texture. Ink and Quad rely on _place
 * and _alpha, which Draw sets first. Bounds, the outlines and the faces all walk the letters with
 * a Pen, so they agree on where each letter stands; a Pen reads the finished layout, so Lay has to
 * come before it.
 */
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Turns the letters into quads, which are kept until the text, its place or its colour changes.</summary>
public sealed partial class Label
{
    /// <summary>
    /// Grows and is used again; just the first _vertexCount entries are valid.
    /// </summary>
    Vertex[] _vertices = [];
    int _vertexCount;
    /// <summary>
    /// The transform and alpha for which the present vertices were made.
    /// </summary>
    Matrix3x2 _place;
    float _alpha;
    bool _isInked;

    /// <summary>Where pictures in the text need another texture. Letters are drawn with any.</summary>
    List<(int From, Texture? Texture)>? _pictures;

    /// <summary>
    /// A colour by which each corner of the letters is multiplied, given its place in the object's own coordinates. Called every frame.
    /// </summary>
    public Func<Vector2, Color>? Tint { get; set; }

    /// <summary>The area that the drawn letters cover, in the object's own coordinates.</summary>
    public Rect Bounds
    {
        get
        {
            Lay();
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            var pen = new Pen(this);
            while (pen.Next())
            {
                // A glyph's box includes the margin for outlines, which is taken off here;
                // pictures have none. Outline and drop are not counted.
                var margin = pen.Letter.Picture is null ? pen.Letter.Font.Reach * pen.Size : 0;
                min = Vector2.Min(min, pen.Box.Min + new Vector2(margin));
                max = Vector2.Max(max, pen.Box.Max - new Vector2(margin));
            }
            // Min is still above max when no letter was visible, as in a text of spaces.
            return min.X > max.X ? default : new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    public override Rect WorldBounds => WorldAround(Bounds);

    protected internal override void Draw(Painter painter)
    {
        // Comes before the test for an empty text, so an empty field shows its caret too.
        if (Caret >= 0) painter.Fill(CaretPlace(Caret), Engine.Ink.Pack(Color, painter.Alpha));
        if (Text.Length == 0) return;
        Lay();
        // With a Tint the quads are made anew each frame, since its colours may change without
        // notice.
        if (!_isInked || Tint != null || _place != painter.Place || _alpha != painter.Alpha)
        {
            _place = painter.Place;
            _alpha = painter.Alpha;
            _isInked = true;
            Ink();
        }
        if (_vertexCount == 0) return;
        if (_pictures is not { Count: > 0 }) painter.Quads(_vertices.AsSpan(0, _vertexCount));
        for (var i = 0; i < _pictures?.Count; i++)
        {
            painter.Use(_pictures[i].Texture);
            // A run ends where the next begins, the last one at _vertexCount.
            painter.Quads(_vertices.AsSpan(_pictures[i].From..(i + 1 < _pictures.Count ? _pictures[i + 1].From : _vertexCount)));
        }
    }

    void Ink()
    {
        _vertexCount = 0;
        _pictures?.Clear();
        // The outline takes on the label's own alpha, so both fade together.
        var edge = Style.OutlineColor.Fade(Color.A);
        // All outlines are drawn before all faces, or they would cut into the neighbouring letters.
        if (Style.Drop > 0) Ink(edge, Style.Outline, -Style.Drop);
        if (Style.Outline > 0) Ink(edge, Style.Outline, 0);
        InkFaces();
    }

    void Ink(in Color color, float growth, float drop)
    {
        var pen = new Pen(this);
        var look = Look.Plain;
        var ink = Engine.Ink.Pack(color, _alpha);
        while (pen.Next())
        {
            if (pen.Letter.Picture != null) continue;
            // Outlines ignore a letter's written colour and follow its alpha alone, so the colour
            // is packed again just when that changes.
            if (pen.Letter.Look.Alpha != look.Alpha) ink = Engine.Ink.Pack(color, _alpha * pen.Letter.Look.Alpha);
            look = pen.Letter.Look;
            // The quad keeps its size, since the glyph's margin has room for the outline; the
            // weight makes it wider. Drop is negative because y points upwards.
            Quad(pen.Box with { Y = pen.Box.Y + drop }, pen.Letter.Glyph.Uv, ink, Weight(pen, growth));
        }
    }

    void InkFaces()
    {
        var pen = new Pen(this);
        var look = Look.Plain;
        var ink = Engine.Ink.Pack(Color, _alpha);
        while (pen.Next())
        {
            ref readonly var letter = ref pen.Letter;
            if (letter.Look != look)
            {
                look = letter.Look;
                ink = Engine.Ink.Pack(ColorOf(look), _alpha * look.Alpha);
            }
            if (letter.Picture is { } picture)
            {
                // The first run starts at 0 and takes in all outlines and letters before its
                // picture. For letter, picture A, picture B, letter without outlines, the runs are
                // 0..8 with A and 8..16 with B.
                if ((_pictures ??= []).Count == 0) _pictures.Add((0, picture.Texture));
                else if (_pictures[^1].Texture != picture.Texture) _pictures.Add((_vertexCount, picture.Texture));
                // An untinted picture keeps its own colours: white changes nothing but the alpha.
                var own = letter.IsTinted ? ink : Engine.Ink.Pack(Color.White, _alpha * look.Alpha * Color.A);
                Quad(pen.Box, letter.Glyph.Uv, own, Engine.Ink.Picture);
                continue;
            }
            Quad(pen.Box, letter.Glyph.Uv, ink, Weight(pen, 0));
            // Has to follow Quad directly, because it recolours the last four vertices.
            if (Tint != null) Retint(pen.Box, ColorOf(look), look.Alpha);
        }
    }

    Color ColorOf(in Look look) => look.Color is { } written ? written.Fade(Color.A) : Color;

    /// <summary>The drawing style of a letter that is made wider by some units all around.</summary>
    static uint Weight(in Pen pen, float growth)
    {
        // The sheet falls from 0.5 to 0 over one Reach, so growing by a share lowers the threshold
        // by share / (2 * Reach). With size 20, growth 1.2 and Reach 0.12 the share is 0.06 and
        // the threshold 0.25.
        var share = growth / pen.Size + (pen.Letter.Look.IsBold ? Look.BoldGrowth : 0);
        // At the very end of its range a glyph's whole square would fill.
        return Engine.Ink.Glyph(Math.Max(0.04f, 0.5f - share / (2 * pen.Letter.Font.Reach)));
    }

    void Quad(in Rect area, in Rect uv, uint color, uint style)
    {
        // Count and length are both multiples of 4, so a buffer that is not full has room for a
        // whole quad.
        if (_vertexCount == _vertices.Length) Array.Resize(ref _vertices, Math.Max(64, _vertexCount * 2));
        var corner = Vector2.Transform(area.Min, _place);
        // The sides use the matrix without its translation, which the corner already contains.
        var right = new Vector2(_place.M11, _place.M12) * area.Width;
        var up = new Vector2(_place.M21, _place.M22) * area.Height;
        var quad = _vertices.AsSpan(_vertexCount, 4);
        // The order is bottom left, bottom right, top right, top left, and Retint relies on it.
        // The sheet's y counts downwards, so the letter's bottom edge takes uv.Top.
        quad[0] = new Vertex(corner, new(uv.X, uv.Top), color, style);
        quad[1] = new Vertex(corner + right, new(uv.Right, uv.Top), color, style);
        quad[2] = new Vertex(corner + right + up, new(uv.Right, uv.Y), color, style);
        quad[3] = new Vertex(corner + up, new(uv.X, uv.Y), color, style);
        _vertexCount += 4;
    }

    void Retint(Rect area, Color color, float alpha)
    {
        var quad = _vertices.AsSpan(_vertexCount - 4, 4);
        quad[0].Color = Tinted(area.Min);
        quad[1].Color = Tinted(new(area.Right, area.Y));
        quad[2].Color = Tinted(area.Max);
        quad[3].Color = Tinted(new(area.X, area.Top));

        uint Tinted(Vector2 at) => Engine.Ink.Pack(color * Tint!(at), _alpha * alpha);
    }

    /// <summary>Goes through the visible letters, line by line, and gives the place of each.</summary>
    ref struct Pen
    {
        readonly Label _label;
        readonly float _top;
        float _x, _baseline;
        /// <summary>
        /// _at stands one past the current letter and _end one past the line's last; -1 means that
        /// no line has begun.
        /// </summary>
        int _line = -1, _at, _end;
        bool _dots;

        internal Pen(Label label)
        {
            _label = label;
            var (paragraph, area, size) = (label._paragraph, label._area, label._usedSize);
            var last = paragraph.Lines.Length - 1;
            // Otherwise the middle lies between the first line's capital tops and the last
            // baseline. One line with baseline 16 and capitals 14 high gets a top 9 above the
            // centre, so its capitals reach from 7 below to 7 above.
            _top = label.Anchor switch
            {
                TextAnchor.Top => area.Top,
                TextAnchor.Bottom => area.Y + paragraph.Height,
                _ => area.Centre.Y + (paragraph.Baseline(0, size) - paragraph.CapHeight(0, size) + paragraph.Baseline(last, size)) / 2,
            };
        }

        /// <summary>
        /// Valid once Next has returned true.
        /// </summary>
        internal ref readonly Letter Letter => ref _dots ? ref _label._paragraph.Dots : ref _label._paragraph.Letters[_at - 1];

        /// <summary>The size of the current letter.</summary>
        internal float Size { get; private set; }

        /// <summary>The area of the current letter's picture.</summary>
        internal Rect Box { get; private set; }

        internal bool Next()
        {
            while (true)
            {
                // A line gives its letters, then its dots once, then the next line begins. The
                // loop starts over after that, because the new line may be empty.
                if (_at < _end) _at++;
                else if (!_dots && _line >= 0 && _label._paragraph.Lines[_line].HasDots) _dots = true;
                else if (!NextLine()) return false;
                else continue;

                ref readonly var letter = ref Letter;
                var x = _x;
                _x += letter.Advance(_label._usedSize, _label.Style.Tracking);
                // Blank letters are passed over after the pen has moved, so spaces still take up
                // room.
                if (letter.Glyph.Uv.Width == 0) continue;
                Size = letter.Look.Scale * _label._usedSize;
                var box = letter.Glyph.Box;
                // Bold grows to both sides; the shift keeps the left edge where a regular letter
                // has it.
                var bold = letter.Look.IsBold ? Look.BoldGrowth * Size : 0;
                Box = new Rect(x + bold + box.X * Size, _baseline + box.Y * Size, box.Width * Size, box.Height * Size);
                return true;
            }
        }

        bool NextLine()
        {
            var paragraph = _label._paragraph;
            // After false _line is past the end, and another walk needs a new Pen.
            if (++_line >= paragraph.Lines.Length) return false;
            ref readonly var line = ref paragraph.Lines[_line];
            _dots = false;
            (_at, _end) = (line.First, line.End);
            (_x, _baseline) = Begin(_line);
            return true;
        }

        /// <summary>The place where a line begins.</summary>
        internal readonly (float X, float Baseline) Begin(int line)
        {
            var (area, width) = (_label._area, _label._paragraph.Lines[line].Width);
            var x = _label.Align switch
            {
                TextAlign.Left => area.X,
                TextAlign.Right => area.Right - width,
                _ => area.Centre.X - width / 2,
            };
            // Baselines are measured down from the top, while y points upwards.
            return (x, _top - _label._paragraph.Baseline(line, _label._usedSize));
        }
    }
}
