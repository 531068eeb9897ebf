/*
 * Loads a whole font file into memory and reads from it by absolute byte position, all numbers
 * being big-endian. The constructor must find the tables by name first, since the metrics, the map
 * from letters to glyphs and all later reads start from those positions. An outline is read on
 * demand: a glyph is either a set of contours, whose points become lines and curves, or a list of
 * other glyphs, which are read recursively with their own placement. Nothing is changed after
 * construction.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Spindrift.Tools;

/// <summary>Reads outlines and widths from a TrueType file. Everything comes out in shares of the font size, y up.</summary>
sealed class TrueType
{
    const int CoordinatesAreWords = 1, OffsetsArePlaces = 2, HasScale = 8, MoreParts = 32, HasTwoScales = 64, HasMatrix = 128;

    readonly byte[] _data;
    readonly Dictionary<string, int> _tables = [];
    readonly Dictionary<int, int> _glyphOfLetter = [];
    readonly float _unit;
    readonly bool _longPlaces;
    readonly int _widths;

    internal TrueType(string file)
    {
        _data = File.ReadAllBytes(file);
        // The table directory starts after 12 bytes, with 16 bytes per table: the name comes
        // first, and the table's position in the file 8 bytes in.
        for (var i = 0; i < Word(4); i++) _tables[Encoding.ASCII.GetString(_data, 12 + i * 16, 4)] = (int)Long(12 + i * 16 + 8);
        int head = _tables["head"], hhea = _tables["hhea"], os2 = _tables["OS/2"];
        _unit = 1f / Word(head + 18);
        _longPlaces = Word(head + 50) != 0;
        _widths = Word(hhea + 34);
        Ascent = Signed(hhea + 4) * _unit;
        // The font stores the descent as a negative height below the baseline; the sign is turned,
        // so that it comes out positive.
        Descent = -Signed(hhea + 6) * _unit;
        CapHeight = Signed(os2 + 88) * _unit;
        ReadLetters();
    }

    internal float Ascent { get; }

    internal float Descent { get; }

    internal float CapHeight { get; }

    /// <summary>The number of a letter's glyph; 0, the box for missing letters, when the font lacks it.</summary>
    internal int GlyphOf(int letter) => _glyphOfLetter.GetValueOrDefault(letter);

    /// <summary>
    /// Only the first _widths glyphs have an entry of 4 bytes, and later ones share the last
    /// advance. With 3 entries, glyph 10 reads entry 2.
    /// </summary>
    internal float Advance(int glyph) => Word(_tables["hmtx"] + Math.Min(glyph, _widths - 1) * 4) * _unit;

    internal Outline Outline(int glyph)
    {
        var outline = new Outline();
        // Scaling goes into the matrix from the start, so that the outline's tolerance for curves
        // applies in shares of the font size.
        Read(glyph, Matrix3x2.CreateScale(_unit), outline);
        return outline;
    }

    void ReadLetters()
    {
        var cmap = _tables["cmap"];
        for (var i = 0; i < Word(cmap + 2); i++)
        {
            var table = cmap + (int)Long(cmap + 4 + i * 8 + 4);
            // Other formats are skipped. Format 4 holds 16-bit letters, so any letter above 0xFFFF
            // gets glyph 0. Where several tables map a letter, the last one read wins.
            if (Word(table) == 4) ReadLetters(table);
        }
    }

    void ReadLetters(int table)
    {
        var count = Word(table + 6) / 2;
        // Four parallel arrays with a word per segment; the extra 2 steps over a padding word
        // after the ends.
        int ends = table + 14, starts = ends + count * 2 + 2, shifts = starts + count * 2, places = shifts + count * 2;
        for (var i = 0; i < count; i++)
        {
            int end = Word(ends + i * 2), shift = Word(shifts + i * 2), place = Word(places + i * 2);
            for (var letter = Word(starts + i * 2); letter <= end && letter != 0xFFFF; letter++)
            {
                // A place other than 0 counts bytes from its own position in the array. With place
                // 8 and a segment starting at 65, letter 67 is read 8 + 4 bytes further on.
                var glyph = place == 0 ? letter : Word(places + i * 2 + place + (letter - Word(starts + i * 2)) * 2);
                // The sum is taken before the mask, so a shift wraps like a negative number:
                // letter 65 with shift 65507 gives 65572, which becomes 36.
                if (glyph != 0) _glyphOfLetter[letter] = glyph + shift & 0xFFFF;
            }
        }
    }

    void Read(int glyph, Matrix3x2 place, Outline outline)
    {
        int loca = _tables["loca"], glyf = _tables["glyf"];
        // Short entries hold half the position. A glyph ends where the next one starts, so equal
        // entries mean that it has no outline, as for a space.
        int at = _longPlaces ? (int)Long(loca + glyph * 4) : Word(loca + glyph * 2) * 2;
        int next = _longPlaces ? (int)Long(loca + glyph * 4 + 4) : Word(loca + glyph * 2 + 2) * 2;
        if (next == at) return;
        at += glyf;
        var contours = Signed(at);
        // A negative count marks a glyph made of parts. The 10 bytes skipped are the count and the
        // four words of the bounding box.
        if (contours < 0) ReadParts(at + 10, place, outline);
        else ReadContours(at + 10, contours, place, outline);
    }

    void ReadParts(int at, Matrix3x2 place, Outline outline)
    {
        int flags;
        do
        {
            flags = Word(at);
            var part = Word(at + 2);
            at += 4;
            var (x, y) = (flags & CoordinatesAreWords) != 0 ? (Signed(at), Signed(at + 2)) : ((sbyte)_data[at], (sbyte)_data[at + 1]);
            at += (flags & CoordinatesAreWords) != 0 ? 4 : 2;
            if ((flags & OffsetsArePlaces) == 0) throw new NotSupportedException("A letter is put together at points, not places");
            var turn = Matrix3x2.Identity;
            // Each Fraction moves the position on, so the arguments must stay in the order of the
            // file.
            if ((flags & HasScale) != 0) turn = Matrix3x2.CreateScale(Fraction(ref at));
            else if ((flags & HasTwoScales) != 0) turn = Matrix3x2.CreateScale(Fraction(ref at), Fraction(ref at));
            else if ((flags & HasMatrix) != 0)
                turn = new Matrix3x2(Fraction(ref at), Fraction(ref at), Fraction(ref at), Fraction(ref at), 0, 0);
            // The leftmost matrix applies first: a part is turned, then moved by unscaled font
            // units, then placed as its parent is.
            Read(part, turn * Matrix3x2.CreateTranslation(x, y) * place, outline);
        }
        while ((flags & MoreParts) != 0);
    }

    void ReadContours(int at, int contours, Matrix3x2 place, Outline outline)
    {
        // Each entry is the index of a contour's last point, so the last entry plus one is the
        // number of points.
        var ends = Enumerable.Range(0, contours).Select(i => Word(at + i * 2)).ToArray();
        var count = ends[^1] + 1;
        at += contours * 2;
        at += 2 + Word(at);     // hints for small sizes
        var flags = new byte[count];
        for (var i = 0; i < count; i++)
        {
            flags[i] = _data[at++];
            if ((flags[i] & 8) == 0) continue;
            // A repeated flag is stored once with a count: a count of 3 fills four entries, and i
            // moves along with them.
            for (var repeats = _data[at++]; repeats > 0; repeats--, i++) flags[i + 1] = flags[i];
        }
        // All x values come before the y values, and where those start is known only once the x
        // values are read.
        var xs = ReadCoordinates(ref at, flags, 2, 16);
        var ys = ReadCoordinates(ref at, flags, 4, 32);
        var first = 0;
        foreach (var end in ends)
        {
            var points = Enumerable.Range(first, end - first + 1)
                .Select(i => (At: Vector2.Transform(new Vector2(xs[i], ys[i]), place), OnCurve: (flags[i] & 1) != 0)).ToArray();
            if (points.Length > 2) AddContour(points, outline);
            first = end + 1;
        }
    }

    int[] ReadCoordinates(ref int at, byte[] flags, int isByte, int isSameOrPositive)
    {
        var values = new int[flags.Length];
        var value = 0;
        for (var i = 0; i < flags.Length; i++)
        {
            // This bit has two meanings: for a byte it gives the sign, otherwise it says that the
            // value stays the same. From 100, an unmarked byte of 30 leads to 70.
            var marked = (flags[i] & isSameOrPositive) != 0;
            if ((flags[i] & isByte) != 0)
            {
                value += marked ? _data[at] : -_data[at];
                at++;
            }
            else if (!marked)
            {
                value += Signed(at);
                at += 2;
            }
            values[i] = value;
        }
        return values;
    }

    /// <summary>Adds a contour. Between two points off the curve the format omits one on the curve.</summary>
    static void AddContour((Vector2 At, bool OnCurve)[] points, Outline outline)
    {
        var count = points.Length;
        var first = Array.FindIndex(points, p => p.OnCurve);
        // Without any point on the curve, first is -1 and the contour begins midway between its
        // last and first points, where the final bend also ends.
        var begin = first >= 0 ? points[first].At : (points[0].At + points[^1].At) / 2;
        outline.MoveTo(begin);
        for (var i = 1; i <= count; i++)
        {
            var (at, isOn) = points[(first + i + count) % count];
            if (isOn)
            {
                outline.LineTo(at);
                continue;
            }
            var (next, nextIsOn) = points[(first + i + 1 + count) % count];
            // For A on the curve and B and C off it, B bends to the middle of B and C, and C bends
            // to A. The line to A that follows has no length and adds nothing.
            outline.BendTo(at, nextIsOn ? next : (at + next) / 2);
        }
        outline.Close();
    }

    int Word(int at) => BinaryPrimitives.ReadUInt16BigEndian(_data.AsSpan(at));

    int Signed(int at) => BinaryPrimitives.ReadInt16BigEndian(_data.AsSpan(at));

    uint Long(int at) => BinaryPrimitives.ReadUInt32BigEndian(_data.AsSpan(at));

    float Fraction(ref int at)
    {
        // Signed fixed point with 14 bits after the point: 24576 gives 1.5.
        at += 2;
        return Signed(at - 2) / 16384f;
    }
}
