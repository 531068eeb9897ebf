using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Sizes that depend on a box's content, and the cells that rows, columns and grids give to their children.</summary>
public sealed partial class Box
{
    Rect? _cell;
    float? _wantedWidth;
    (float Width, float Height)? _wantedHeight;

    /// <summary>Whether it is as wide as its content: its text, its picture, or its arranged children.</summary>
    public bool FitsWidth { get; set => Set(ref field, value); }

    /// <summary>Whether it is as high as its content at the box's width.</summary>
    public bool FitsHeight { get; set => Set(ref field, value); }

    /// <summary>The smallest size of a box that fits its content.</summary>
    public Vector2 SmallestSize { get; set => Set(ref field, value); }

    /// <summary>Whether it takes no part in the arrangement of its parent.</summary>
    public bool IgnoresLayout { get; set => Set(ref field, value); }

    /// <summary>The row, column or grid that arranges the children of this box, or null.</summary>
    internal Arrangement? Arrangement { get => field is { Enabled: true } ? field : null; set; }

    /// <summary>The content whose size a fitting box takes.</summary>
    internal IContent? Content { get; set; }

    /// <summary>Whether it stretches with its cell, and so shares the room that the others leave.</summary>
    internal bool StretchesAcross => _anchorMin.X != _anchorMax.X;

    internal bool StretchesUp => _anchorMin.Y != _anchorMax.Y;

    internal float WantedWidth => _wantedWidth ??= Math.Max(SmallestSize.X, (Arrangement ?? Content)?.WantedWidth ?? 0);

    internal float WantedHeight(float width)
    {
        if (_wantedHeight is { } known && known.Width == width) return known.Height;
        var height = Math.Max(SmallestSize.Y, (Arrangement ?? Content)?.WantedHeight(width) ?? 0);
        _wantedHeight = (width, height);
        return height;
    }

    /// <summary>The width that its parent should plan for.</summary>
    internal float NaturalWidth => FitsWidth ? WantedWidth : StretchesAcross ? Math.Max(0, WantedWidth - _sizeDelta.X) : _sizeDelta.X;

    /// <summary>The height that its parent should plan for, in a cell of this width.</summary>
    internal float NaturalHeight(float cellWidth)
    {
        if (!FitsHeight && !StretchesUp) return _sizeDelta.Y;
        var height = WantedHeight(FitsWidth ? WantedWidth : cellWidth * (_anchorMax.X - _anchorMin.X) + _sizeDelta.X);
        return FitsHeight ? height : Math.Max(0, height - _sizeDelta.Y);
    }

    internal void PutInto(Rect cell)
    {
        if (_cell == cell) return;
        _cell = cell;
        Changed();
    }

    /// <summary>Called when the content wants another size, or a child was added, removed or changed its wanted size.</summary>
    public void ContentChanged()
    {
        if (_wantedWidth is null && _wantedHeight is null && !_isSized) return; // then its size has not been read since the last change
        _wantedWidth = null;
        _wantedHeight = null;
        if (Arrangement != null || FitsWidth || FitsHeight) Changed();
        if (FitsWidth || FitsHeight || StretchesAcross || StretchesUp) TellParent();
    }

    void TellParent()
    {
        if (!IgnoresLayout && _object?.Parent?.Box is { Arrangement: not null } parent) parent.ContentChanged();
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _wantedWidth = null;
        _wantedHeight = null;
        Changed();
        if (_object?.Parent?.Box is { Arrangement: not null } parent) parent.ContentChanged();
    }
}

/// <summary>A component whose size a box can take: a text, a picture, a row. It tells the box when it wants another size.</summary>
public interface IContent
{
    float WantedWidth { get; }

    float WantedHeight(float width);
}
