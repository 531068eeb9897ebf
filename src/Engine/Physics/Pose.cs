using System.Numerics;

namespace Spindrift.Engine;

/// <summary>The placement of an evenly scaled shape in the plane: its origin, and its x axis with the scale as its length.</summary>
readonly record struct Pose(Vector2 At, Vector2 Axis, float Scale)
{
    internal static Pose Of(SceneObject o)
    {
        var world = o.World;
        var axis = new Vector2(world.M11, world.M12);
        return new Pose(new Vector2(world.M41, world.M42), axis, axis.Length());
    }

    internal Vector2 ToWorld(Vector2 local) => At + Turn(local);

    internal Vector2 ToLocal(Vector2 world)
    {
        var d = (world - At) / (Scale * Scale);
        return new Vector2(Axis.X * d.X + Axis.Y * d.Y, Axis.X * d.Y - Axis.Y * d.X);
    }

    /// <summary>The pose at a share of the way to another. The two axes must not be opposite.</summary>
    internal Pose Towards(in Pose next, float share)
    {
        if (share >= 1) return next;
        var scale = Scale + (next.Scale - Scale) * share;
        var axis = Vector2.Lerp(Axis, next.Axis, share);
        return new Pose(Vector2.Lerp(At, next.At, share), axis * (scale / MathF.Max(axis.Length(), float.Epsilon)), scale);
    }

    Vector2 Turn(Vector2 local) => new(Axis.X * local.X - Axis.Y * local.Y, Axis.Y * local.X + Axis.X * local.Y);
}
