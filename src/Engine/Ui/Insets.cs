using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Distances from the four sides of a rectangle.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets(float all) : this(all, all, all, all) { }

    public Insets(float sides, float ends) : this(sides, ends, sides, ends) { }

    /// <summary>The total width and height that they take away.</summary>
    public Vector2 Size => new(Left + Right, Top + Bottom);

    public Rect Cut(Rect from) => new(from.X + Left, from.Y + Bottom, from.Width - Left - Right, from.Height - Top - Bottom);
}
