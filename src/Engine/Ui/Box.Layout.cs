using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Sizes that follow from what a box holds, and the cells that rows, columns and grids give to their children.</summary>
public sealed partial class Box
{
    Rect? _cell;
    float? _wantedWidth;
    (float Width, float Height)? _wantedHeight;

    /// <summary>As wide as its content: its text, its picture, or its arranged children.</summary>
    public bool FitsWidth { get; set => Set(ref field, value); }

    /// <summary>As high as its content is at the box's width.</summary>
    public bool FitsHeight { get; set => Set(ref field, value); }

    /// <summary>A box that fits its content is at least this large.</summary>
    public Vector2 SmallestSize { get; set => Set(ref field, value); }

    /// <summary>Takes no part in the arrangement of its parent.</summary>
    public bool IgnoresLayout { get; set => Set(ref field, value); }

    /// <summary>Arranges the children of this box, if it is a row, a column or a grid.</summary>
    internal Arrangement? Arrangement { get => field is { Enabled: true } ? field : null; set; }

    /// <summary>What a box that fits is as large as.</summary>
    internal IContent? Content { get; set; }

    /// <summary>Stretches with its cell, so that it takes its share of what the others leave.</summary>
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

    /// <summary>The height that its parent should plan for when it gives it a cell so wide.</summary>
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

    /// <summary>The content wants another size, or a child came, went, or wants another one.</summary>
    public void ContentChanged()
    {
        if (_wantedWidth is null && _wantedHeight is null && !_isSized) return;     // nobody has asked since the last change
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

/// <summary>A component that a box can be as large as: a text, a picture, a row. It tells the box when it wants another size.</summary>
public interface IContent
{
    float WantedWidth { get; }

    float WantedHeight(float width);
}
