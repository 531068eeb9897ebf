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

    /// <summary>Capitals are centred, whatever reaches below the baseline.</summary>
    Middle,
    Bottom,
}

/// <summary>
/// A text in the user interface or in the world, with tags for colour, size, weight and pictures. In the user
/// interface it is laid out inside its box; in the world around its object's origin, in the object's own units.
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

    /// <summary>Replaces the style's size; 0 keeps it.</summary>
    public float Size { get; set => Set(ref field, value); }

    /// <summary>The size down to which a text shrinks to fit its box; 0 keeps its size. See <see cref="UsedSize"/>.</summary>
    public float SmallestSize { get; set => Set(ref field, value); }

    /// <summary>Replaces the style's colour once set. Colours written inside the text stay, but fade with its alpha.</summary>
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

    /// <summary>Whether lines are broken at the width of the box.</summary>
    public bool Wraps { get; set => Set(ref field, value); }

    /// <summary>Whether a text too long for the box is cut and ends with three dots.</summary>
    public bool Shortens { get; set => Set(ref field, value); }

    /// <summary>Whether tags are read. Switch it off for text that players typed.</summary>
    public bool HasTags { get; set => Set(ref field, value); } = true;

    /// <summary>Space between the text and the sides of its box.</summary>
    public Insets Margins { get; set => Set(ref field, value); }

    /// <summary>The size at which the text is shown.</summary>
    public float UsedSize
    {
        get
        {
            Lay();
            return _usedSize;
        }
    }

    /// <summary>The size of the text without broken lines, margins included.</summary>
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

    /// <summary>The height of the text in a box of a given width, margins included.</summary>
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

    /// <summary>
    /// Whether the text still does not fit its box: it ends with dots, breaks a word, or reaches out although it may shrink.
    /// </summary>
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
        // Typed text fills line after line, and so does a longer text that is not centred.
        _paragraph.Read(Text, Style, FullSize, HasTags, evenLines: !HasTags ? 1 : Align == TextAlign.Centre ? int.MaxValue : 2);
        _isRead = true;
    }

    /// <summary>Lays out the text in its box, if anything has changed.</summary>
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
