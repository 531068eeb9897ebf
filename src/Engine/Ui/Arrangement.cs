using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Gives each child of its box a cell, which the child's anchors refer to. Cells are as large as the children
/// want to be; stretching children share the remaining room. Inactive children and those that ignore the layout
/// get none. A child that is moved, by a tween for example, keeps its distance from its cell.
/// </summary>
public abstract class Arrangement : Component, IContent
{
    /// <summary>Space between the sides of the box and its children.</summary>
    public Insets Padding { get; set => Set(ref field, value); }

    public abstract float WantedWidth { get; }

    public abstract float WantedHeight(float width);

    /// <summary>Arranges the children in a box of this size.</summary>
    internal abstract void Arrange(Vector2 size);

    protected internal override void Enable() => Object.Box?.ContentChanged();

    protected internal override void Disable() => Object.Box?.ContentChanged();

    /// <summary>The next child behind the given index that takes part, or null.</summary>
    private protected Box? Next(ref int index)
    {
        var children = Object.ChildList;
        while (++index < children.Count)
        {
            var child = children[index];
            if (child.ActiveSelf && !child.IsEnding && child.Box is { IgnoresLayout: false } box) return box;
        }
        return null;
    }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Object?.Box?.ContentChanged();
    }
}

/// <summary>Where a row or a column puts its children when there is room to spare.</summary>
public enum Pack
{
    Start,
    Middle,
    End,

    /// <summary>The first and the last at the ends, the others evenly between them.</summary>
    Apart,
}
