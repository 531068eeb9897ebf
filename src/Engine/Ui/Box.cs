using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A rectangle of the user interface, placed in its parent's rectangle by anchors. It sets the position of
/// its object. The canvas is 1080 units wide, y counts upwards; only <see cref="At"/>, <see cref="From"/>
/// and <see cref="Fill"/> measure from the top, y downwards. The anchors of a child of a row, a column or a
/// grid refer to the cell that it was given there. Sizes and positions are always up to date when read.
/// </summary>
public sealed partial class Box
{
    SceneObject? _object;
    Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _place, _sizeDelta = new(100);

    // If the size of a box is unknown, so are the sizes of all boxes below it. This does not hold for places.
    bool _isSized, _isPlaced;
    Vector2 _size;

    /// <summary>A rectangle of fixed size, measured from the parent's top left corner.</summary>
    public static Box At(float x, float y, float width, float height) => new()
    {
        AnchorMin = new(0, 1), AnchorMax = new(0, 1), Place = new(x + width / 2, -y - height / 2), SizeDelta = new(width, height),
    };

    /// <summary>A rectangle of fixed size around a point of the parent: (0, 0) is its bottom left corner, (1, 1) its top right one.</summary>
    public static Box On(float anchorX, float anchorY, float width, float height, float x = 0, float y = 0) => new()
    {
        AnchorMin = new(anchorX, anchorY), AnchorMax = new(anchorX, anchorY), Place = new(x, y), SizeDelta = new(width, height),
    };

    /// <summary>A rectangle of fixed size in the middle of its parent or cell.</summary>
    public static Box Of(float width, float height) => new() { SizeDelta = new(width, height) };

    /// <summary>A rectangle as large as the parent, less the margins.</summary>
    public static Box Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) => new()
    {
        AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, OffsetMin = new(left, bottom), OffsetMax = new(-right, -top),
    };

    /// <summary>A rectangle as wide as the parent. Without a height it is as high as its content.</summary>
    public static Box Across(float height = 0) => new()
    {
        AnchorMin = new(0, 0.5f), AnchorMax = new(1, 0.5f), SizeDelta = new(0, height), FitsHeight = height == 0,
    };

    /// <summary>A rectangle as large as its content, in the middle of its parent or cell.</summary>
    public static Box Fit() => new() { FitsWidth = true, FitsHeight = true };

    /// <summary>
    /// A rectangle as wide as its content, which grows to the right from a point measured from the parent's top left corner.
    /// </summary>
    public static Box From(float x, float y, float height) => new()
    {
        AnchorMin = new(0, 1), AnchorMax = new(0, 1), Pivot = new(0, 1), Place = new(x, -y), SizeDelta = new(0, height), FitsWidth = true,
    };

    /// <summary>
    /// A rectangle at the parent's left edge. Without a width it is as wide as its content, without a height as high as the parent.
    /// </summary>
    public static Box FromLeft(float? width = null, float? height = null) => FromSide(0, width, height);

    public static Box FromRight(float? width = null, float? height = null) => FromSide(1, width, height);

    /// <summary>
    /// A rectangle at the parent's top edge. Without a height it is as high as its content, without a width as wide as the parent.
    /// </summary>
    public static Box FromTop(float? height = null, float? width = null) => FromEnd(1, height, width);

    public static Box FromBottom(float? height = null, float? width = null) => FromEnd(0, height, width);

    /// <summary>The point of the parent from which the bottom left corner is measured, as a share of the parent's size.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => SetSize(ref _anchorMin, value); }

    /// <summary>The point of the parent from which the top right corner is measured, as a share of the parent's size.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => SetSize(ref _anchorMax, value); }

    /// <summary>The point of the rectangle where its object is, and about which it turns and scales, as a share of its size.</summary>
    public Vector2 Pivot { get => _pivot; set => SetSize(ref _pivot, value); }

    /// <summary>The position of the pivot relative to the anchors.</summary>
    public Vector2 Place
    {
        get => _place;
        set
        {
            if (_place == value) return;
            _place = value;
            PlaceChanged();
        }
    }

    /// <summary>The size in addition to the distance between the anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => SetSize(ref _sizeDelta, value); }

    /// <summary>The offset from the lower anchor to the bottom left corner.</summary>
    public Vector2 OffsetMin
    {
        get => _place - _sizeDelta * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The offset from the upper anchor to the top right corner.</summary>
    public Vector2 OffsetMax
    {
        get => _place + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>Width and height. Setting them leaves the pivot where it is.</summary>
    public Vector2 Size
    {
        get
        {
            SettleSize();
            return _size;
        }
        set => SizeDelta = value - Frame.Size * (_anchorMax - _anchorMin);
    }

    /// <summary>The rectangle in the object's own coordinates: the pivot is the origin.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    internal SceneObject? Owner => _object;

    internal void Join(SceneObject owner) => _object = owner;

    internal Box Copy() => new()
    {
        _anchorMin = _anchorMin, _anchorMax = _anchorMax, _pivot = _pivot, _place = _place, _sizeDelta = _sizeDelta,
        IgnoresLayout = IgnoresLayout, FitsWidth = FitsWidth, FitsHeight = FitsHeight, SmallestSize = SmallestSize,
    };

    /// <summary>Moves the object to a local position by changing its place.</summary>
    internal void MoveTo(Vector2 position) => Place += position - LocalPosition();

    /// <summary>Computes size and position if anything has changed.</summary>
    internal void Settle()
    {
        if (_isPlaced || _object is null) return;
        SettleSize();
        _isPlaced = true;
        _object.PlaceByBox(LocalPosition());
    }

    /// <summary>Marks the size as outdated, and with it every size and place below.</summary>
    internal void Changed()
    {
        if (!_isSized) return;
        _isSized = false;
        PlaceChanged();
        foreach (var child in _object!.ChildList) child.Box?.Changed();
    }

    static Box FromSide(float x, float? width, float? height) => new()
    {
        AnchorMin = new(x, height is null ? 0 : 0.5f), AnchorMax = new(x, height is null ? 1 : 0.5f), Pivot = new(x, 0.5f),
        SizeDelta = new(width ?? 0, height ?? 0), FitsWidth = width is null,
    };

    static Box FromEnd(float y, float? height, float? width) => new()
    {
        AnchorMin = new(width is null ? 0 : 0.5f, y), AnchorMax = new(width is null ? 1 : 0.5f, y), Pivot = new(0.5f, y),
        SizeDelta = new(width ?? 0, height ?? 0), FitsHeight = height is null,
    };

    void SettleSize()
    {
        if (_isSized) return;
        var frame = Frame;
        _isSized = _object != null;
        _size = frame.Size * (_anchorMax - _anchorMin) + _sizeDelta;
        if (FitsWidth) _size.X = WantedWidth;
        if (FitsHeight) _size.Y = WantedHeight(_size.X);
        Arrangement?.Arrange(_size);
    }

    /// <summary>The rectangle that the anchors refer to: the cell or the whole parent, from the parent's bottom left corner.</summary>
    Rect Frame
    {
        get
        {
            if (_object?.Parent?.Box is not { } parent) return default;
            var size = parent.Size;
            return _cell is { } cell && !IgnoresLayout && parent.Arrangement != null ? cell : new Rect(0, 0, size.X, size.Y);
        }
    }

    Vector2 LocalPosition()
    {
        if (_object?.Parent?.Box is not { } parent) return _place;
        var frame = Frame;
        return frame.Min + frame.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot) - parent.Size * parent._pivot + _place;
    }

    void PlaceChanged()
    {
        if (!_isPlaced) return;
        _isPlaced = false;
        _object!.PlaceChanged();
    }

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        Place = min + _sizeDelta * _pivot;
    }

    void SetSize(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Changed();
        TellParent();
    }
}
