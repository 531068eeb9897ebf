using System.Numerics;

namespace Spindrift.Engine;

public enum TextAlign
{
    Left,
    Centre,
    Right,
}

public enum TextAnchor
{
    Top,

    /// <summary>The capitals are in the middle, whatever hangs below them.</summary>
    Middle,
    Bottom,
}

/// <summary>
/// A text, in the user interface or in the world, with tags for colour, size, weight and pictures. In the user interface it
/// is set inside its box; in the world it stands around its object's origin, its sizes counting in the object's own units.
/// </summary>
public sealed partial class Label : Drawable, IColored, IContent, IText
{
    readonly Paragraph _paragraph = new();
    [Stored] Color? _color;
    bool _isRead, _isSet;
    Rect _area;
    float _usedSize;
    Vector2? _preferred;
    (float Width, float Height)? _wrapped;

    public string Text { get; set => Set(ref field, value ?? ""); } = "";

    public TextStyle Style { get; set => Set(ref field, value); } = new("", 32);

    /// <summary>Replaces the style's size; 0 leaves it.</summary>
    public float Size { get; set => Set(ref field, value); }

    /// <summary>When set, a text that is too large for its box shrinks as far as this. See <see cref="UsedSize"/>.</summary>
    public float SmallestSize { get; set => Set(ref field, value); }

    /// <summary>Replaces the style's colour once it is set. Colours written inside the text stay, and fade with its alpha.</summary>
    public Color Color
    {
        get => _color ?? Style.Color;
        set
        {
            if (_color == value) return;
            _color = value;
            _isInked = false;
        }
    }

    public TextAlign Align { get; set => Set(ref field, value); } = TextAlign.Centre;

    public TextAnchor Anchor { get; set => Set(ref field, value); } = TextAnchor.Middle;

    /// <summary>Breaks lines at the width of the box.</summary>
    public bool Wraps { get; set => Set(ref field, value); }

    /// <summary>Ends with three dots where it is too long for the box.</summary>
    public bool Shortens { get; set => Set(ref field, value); }

    /// <summary>Off: shows the text as it stands, for what players typed.</summary>
    public bool HasTags { get; set => Set(ref field, value); } = true;

    /// <summary>Space between the text and the sides of its box.</summary>
    public Insets Margins { get; set => Set(ref field, value); }

    /// <summary>The size at which the text is shown, known as soon as it was set.</summary>
    public float UsedSize
    {
        get
        {
            Lay();
            return _usedSize;
        }
    }

    /// <summary>The size that the text wants when no line is broken, margins included.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            if (_preferred is { } known) return known;
            var size = Vector2.Zero;
            if (Text.Length > 0)
            {
                Measure(float.PositiveInfinity);
                size = new Vector2(_paragraph.Width, _paragraph.Height) + Margins.Size;
            }
            _preferred = size;
            return size;
        }
    }

    /// <summary>The height that the text wants in a box of a given width, margins included.</summary>
    public float PreferredHeight(float width)
    {
        if (!Wraps || Text.Length == 0) return PreferredSize.Y;
        if (_wrapped is { } known && known.Width == width) return known.Height;
        Measure(width - Margins.Size.X);
        _wrapped = (width, _paragraph.Height + Margins.Size.Y);
        return _wrapped.Value.Height;
    }

    float IContent.WantedWidth => PreferredSize.X;

    float IContent.WantedHeight(float width) => PreferredHeight(width);

    public int LineCount
    {
        get
        {
            Lay();
            return Text.Length == 0 ? 0 : _paragraph.Lines.Length;
        }
    }

    /// <summary>Its box is too small for it even now: it has dots, a broken word, or reaches out although it may shrink.</summary>
    public bool IsCramped
    {
        get
        {
            Lay();
            foreach (var line in _paragraph.Lines)
                if (line.HasDots) return true;
            return _paragraph.BreaksWords || (SmallestSize > 0 && Object?.Box != null && !Fits);
        }
    }

    float FullSize => Size > 0 ? Size : Style.Size;

    void Measure(float width)
    {
        Read();
        _paragraph.Break(FullSize, width);
        _isSet = false;
    }

    void Read()
    {
        if (_isRead) return;
        // What players type fills line after line, and so does a longer text that is read from the left.
        _paragraph.Read(Text, Style, FullSize, HasTags, evenLines: !HasTags ? 1 : Align == TextAlign.Centre ? int.MaxValue : 2);
        _isRead = true;
    }

    /// <summary>Sets the text into its box, if anything changed since the last time.</summary>
    void Lay()
    {
        var area = Object?.Box is { } box ? Margins.Cut(box.Rect) : default;
        if (_isSet && area == _area) return;
        Read();
        _area = area;
        _usedSize = FullSize;
        if (Object?.Box is null)
        {
            _paragraph.Break(_usedSize, float.PositiveInfinity);
        }
        else
        {
            var width = Wraps ? area.Width : float.PositiveInfinity;
            _paragraph.Break(_usedSize, width);
            if (SmallestSize > 0 && SmallestSize < _usedSize && !Fits) Shrink(width);
            if (Shortens) _paragraph.Shorten(_usedSize, area.Width, Wraps ? area.Height : float.PositiveInfinity);
        }
        _isSet = true;
        _isInked = false;
    }

    bool Fits =>
        _paragraph.Width <= _area.Width + 0.01f && (!Wraps || (_paragraph.Height <= _area.Height + 0.01f && !_paragraph.BreaksWords));

    /// <summary>Finds the largest size that fits, to half a unit.</summary>
    void Shrink(float width)
    {
        float fits = SmallestSize, tooLarge = _usedSize;
        while (tooLarge - fits > 0.5f)
        {
            var size = (fits + tooLarge) / 2;
            _paragraph.Break(size, width);
            if (Fits) fits = size;
            else tooLarge = size;
        }
        _usedSize = fits;
        _paragraph.Break(fits, width);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _isRead = _isSet = _isInked = false;
        _preferred = null;
        _wrapped = null;
        Object?.Box?.ContentChanged();
    }
}
