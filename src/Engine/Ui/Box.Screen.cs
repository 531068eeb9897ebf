using System.Numerics;

namespace Spindrift.Engine;

/// <summary>The box on the screen, in pixels from the lower left corner. Below a canvas these are also the units of the world.</summary>
public sealed partial class Box
{
    /// <summary>The upright rectangle around it, in pixels.</summary>
    public Rect OnScreen
    {
        get
        {
            var (centre, reach) = Extent(0);
            return new Rect(centre.X - reach.X, centre.Y - reach.Y, 2 * reach.X, 2 * reach.Y);
        }
    }

    internal bool HasCell => _cell != null && !IgnoresLayout;

    /// <summary>The corners in the world: bottom left, top left, top right and bottom right.</summary>
    public void Corners(Span<Vector3> corners)
    {
        var (rect, world) = (Rect, World);
        corners[0] = Vector3.Transform(new(rect.Min, 0), world);
        corners[1] = Vector3.Transform(new(rect.X, rect.Top, 0), world);
        corners[2] = Vector3.Transform(new(rect.Max, 0), world);
        corners[3] = Vector3.Transform(new(rect.Right, rect.Y, 0), world);
    }

    /// <summary>The point at a pixel, in the object's own coordinates; null while the box is turned or shrunk out of sight.</summary>
    public Vector2? FromScreen(Vector2 pixel) =>
        Matrix3x2.Invert(View.Flat(World), out var back) ? Vector2.Transform(pixel, back) : null;

    public Vector2 ToScreen(Vector2 local) => Vector2.Transform(local, View.Flat(World));

    /// <summary>Whether a pixel lies on the box, however it is turned.</summary>
    public bool Contains(Vector2 pixel) => FromScreen(pixel) is { } local && Rect.Contains(local);

    /// <summary>Whether it would overlap a part of the screen if it were larger by this many of its own units on each side.</summary>
    internal bool Covers(in Rect part, float grown)
    {
        var (centre, reach) = Extent(grown);
        var apart = Vector2.Abs(centre - part.Centre) - reach - part.Size / 2;
        return apart.X < 0 && apart.Y < 0;
    }

    Matrix4x4 World => (_object ?? throw new InvalidOperationException("The box has no object yet")).World;

    (Vector2 Centre, Vector2 Reach) Extent(float grown)
    {
        var rect = Rect;
        var world = View.Flat(World);
        var half = rect.Size / 2 + new Vector2(grown);
        var reach = Vector2.Abs(new Vector2(world.M11, world.M12)) * half.X + Vector2.Abs(new Vector2(world.M21, world.M22)) * half.Y;
        return (Vector2.Transform(rect.Centre, world), reach);
    }
}
