using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Looks at the world along z; it may turn about that axis. Orthographic, unless <see cref="IsPerspective"/>.
/// Screen points are in pixels from the window's lower left corner, their z is the distance from the camera.
/// Viewport points go from 0 to 1 across the window instead.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>In perspective, nothing nearer than this is seen.</summary>
    const float Nearest = 0.001f;

    /// <summary>Half the height of what it sees, in world units.</summary>
    public float HalfHeight = 5;

    /// <summary>
    /// Canvas units per world unit. When set, <see cref="HalfHeight"/> is ignored and the window's size decides how much is seen.
    /// </summary>
    public float CanvasUnits;

    public bool IsPerspective;

    /// <summary>In perspective, the vertical angle of view in degrees.</summary>
    public float FieldOfView = 60;

    /// <summary>One bit for each layer that it draws.</summary>
    public uint Layers = uint.MaxValue;

    /// <summary>Cameras draw in this order; equal ones keep the order in which they were enabled.</summary>
    public int Order;

    /// <summary>The first camera that is on.</summary>
    public static Camera? Main => All is [var first, ..] ? first : null;

    /// <summary>The cameras that are on, in the order in which they draw.</summary>
    public static IReadOnlyList<Camera> All => Game.Current.View.Cameras;

    public float Aspect => (float)Screen.Width / Screen.Height;

    public bool Draws(int layer) => (Layers >> layer & 1) != 0;

    /// <summary>Half the height of what it sees at a depth, in world units.</summary>
    public float HalfHeightAt(float z)
    {
        if (IsPerspective) return MathF.Max(Nearest, z - Object.WorldPosition.Z) * MathF.Tan(FieldOfView * MathF.PI / 360);
        return CanvasUnits > 0 ? Screen.Height / (2 * CanvasUnits * Screen.Scale) : HalfHeight;
    }

    public Vector3 WorldToScreen(Vector3 world)
    {
        var pixel = Vector2.Transform(world.AsVector2(), ToPixels(world.Z));
        return new Vector3(pixel, world.Z - Object.WorldPosition.Z);
    }

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var z = Object.WorldPosition.Z + screen.Z;
        Matrix3x2.Invert(ToPixels(z), out var back);
        return new Vector3(Vector2.Transform(screen.AsVector2(), back), z);
    }

    public Vector3 WorldToViewport(Vector3 world)
    {
        var screen = WorldToScreen(world);
        return new Vector3(screen.X / Screen.Width, screen.Y / Screen.Height, screen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 viewport) =>
        ScreenToWorld(new Vector3(viewport.X * Screen.Width, viewport.Y * Screen.Height, viewport.Z));

    /// <summary>The line of everything that is seen at a pixel, from the camera on.</summary>
    public Ray Ray(Vector2 pixel)
    {
        var ahead = ScreenToWorld(new Vector3(pixel, 1));
        return IsPerspective
            ? new Ray(Object.WorldPosition, Vector3.Normalize(ahead - Object.WorldPosition))
            : new Ray(ahead - Vector3.UnitZ, Vector3.UnitZ);
    }

    /// <summary>Maps the world's plane at a depth to pixels of the window.</summary>
    public Matrix3x2 ToPixels(float z)
    {
        var world = Object.World;
        var right = Vector2.Normalize(new Vector2(world.M11, world.M12)) * (Screen.Height / (2 * HalfHeightAt(z)));
        return Matrix3x2.CreateTranslation(-world.M41, -world.M42)
            * new Matrix3x2(right.X, -right.Y, right.Y, right.X, Screen.Width / 2f, Screen.Height / 2f);
    }

    internal bool Sees(SceneObject o) => Draws(o.Layer) && (!IsPerspective || o.World.M43 - Object.World.M43 > Nearest);

    protected internal override void Enable() => Game.View.Add(this);

    protected internal override void Disable() => Game.View.Remove(this);
}
