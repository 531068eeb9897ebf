using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Gives each child of its box a cell to hang on. Cells are as large as the children want to be; a child that stretches
/// shares what is left. Children that ignore the layout, and inactive ones, get none. A child that is moved, by a
/// tween for example, keeps its distance from its cell.
/// </summary>
public abstract class Arrangement : Component, IContent
{
    /// <summary>Between the sides of the box and its children.</summary>
    public Insets Padding { get; set => Set(ref field, value); }

    public abstract float WantedWidth { get; }

    public abstract float WantedHeight(float width);

    /// <summary>Puts the children into a box of that size.</summary>
    internal abstract void Arrange(Vector2 size);

    protected internal override void Enable() => Object.Box?.ContentChanged();

    protected internal override void Disable() => Object.Box?.ContentChanged();

    /// <summary>The next child that takes part, or null; begins behind the given index.</summary>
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
