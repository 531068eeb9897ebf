using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A rectangle of the user interface, hung on its parent's rectangle by anchors. Its object's position follows from it.
/// The canvas is 1080 units wide, y counts upwards; <see cref="At"/> and <see cref="Fill"/> take the coordinates of a
/// drawing instead: from the top left corner, y downwards.
/// </summary>
public sealed class Box
{
    SceneObject? _object;
    Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _place, _sizeDelta = new(100);
    Vector2 _size;
    bool _settled, _contentChanged = true;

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

    /// <summary>As large as the parent, less the margins.</summary>
    public static Box Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) => new()
    {
        AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, OffsetMin = new(left, bottom), OffsetMax = new(-right, -top),
    };

    /// <summary>Corner of the parent that the bottom left corner is measured from, as a share of the parent's size.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    /// <summary>The same for the top right corner.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point of the rectangle at which its object sits and about which it turns and scales, as a share of its size.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>Where the pivot is, from the anchors.</summary>
    public Vector2 Place { get => _place; set => Set(ref _place, value); }

    /// <summary>The size beyond the distance of the anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// <summary>From the lower anchor to the bottom left corner.</summary>
    public Vector2 OffsetMin
    {
        get => _place - _sizeDelta * _pivot;
        set
        {
            var max = OffsetMax;
            _sizeDelta = max - value;
            Place = value + _sizeDelta * _pivot;
            Changed();
        }
    }

    /// <summary>From the upper anchor to the top right corner.</summary>
    public Vector2 OffsetMax
    {
        get => _place + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var min = OffsetMin;
            _sizeDelta = value - min;
            Place = min + _sizeDelta * _pivot;
            Changed();
        }
    }

    public Vector2 Size
    {
        get
        {
            Settle();
            return _size;
        }
        set => SizeDelta = value - ParentSize * (_anchorMax - _anchorMin);
    }

    /// <summary>The rectangle around its own object: the pivot is the origin.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Takes no part in the arrangement of its parent.</summary>
    public bool IgnoresLayout { get; set; }

    /// <summary>Arranges the children of this box, if it is a row, a column or a grid.</summary>
    internal IArrangement? Arrangement { get; set; }

    Vector2 ParentSize => _object?.Parent?.Box?.Size ?? Vector2.Zero;

    internal void Join(SceneObject owner) => _object = owner;

    /// <summary>Moves the object to a local position by changing its place.</summary>
    internal void MoveTo(Vector2 position) => Place += position - LocalPosition();

    /// <summary>A child came, went, or changed its preferred size.</summary>
    internal void ContentChanged()
    {
        _contentChanged = true;
        Changed();
        _object?.Parent?.Box?.ContentChangedBelow();
    }

    internal void Changed()
    {
        if (!_settled) return;
        _settled = false;
        _object?.BoxChanged();
    }

    /// <summary>Works out size and position if anything changed since the last time.</summary>
    internal void Settle()
    {
        if (_settled || _object is null) return;
        var parent = _object.Parent?.Box;
        parent?.Settle();
        _settled = true;
        _size = (parent?._size ?? Vector2.Zero) * (_anchorMax - _anchorMin) + _sizeDelta;
        _object.PlaceByBox(LocalPosition());
        if (!_contentChanged || Arrangement is null) return;
        _contentChanged = false;
        Arrangement.Arrange(_object);
    }

    Vector2 LocalPosition()
    {
        var parent = _object?.Parent?.Box;
        if (parent is null) return _place;
        var size = parent.Size;
        var anchor = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
        return size * (anchor - parent._pivot) + _place;
    }

    void ContentChangedBelow()
    {
        if (Arrangement != null) ContentChanged();
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Changed();
    }
}

/// <summary>Gives the children of a box their places and sizes.</summary>
interface IArrangement
{
    void Arrange(SceneObject parent);
}
