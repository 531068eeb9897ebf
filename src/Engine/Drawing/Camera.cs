using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Looks at the world along z. Orthographic, unless <see cref="IsPerspective"/>.</summary>
public sealed class Camera : Component
{
    /// <summary>Half of what it sees from top to bottom, in world units.</summary>
    public float HalfHeight = 5;

    /// <summary>Canvas units that a world unit takes; when set, the window's shape decides how much is seen.</summary>
    public float CanvasUnits;

    public bool IsPerspective;

    /// <summary>Degrees from top to bottom, in perspective.</summary>
    public float FieldOfView = 60;

    /// <summary>One bit for each layer that it draws.</summary>
    public uint Layers = uint.MaxValue;

    /// <summary>Cameras draw in this order.</summary>
    public int Order;

    /// <summary>The first camera that is on.</summary>
    public static Camera? Main => Game.Current.View.MainCamera;

    public float Aspect => (float)Screen.Width / Screen.Height;

    /// <summary>Half of what it sees from top to bottom at the depth of a point.</summary>
    public float HalfHeightAt(float z)
    {
        if (IsPerspective) return MathF.Max(0.001f, z - Object.WorldPosition.Z) * MathF.Tan(FieldOfView * MathF.PI / 360);
        return CanvasUnits > 0 ? Screen.Height / (2 * CanvasUnits * Screen.Scale) : HalfHeight;
    }

    /// <summary>To pixels from the lower left corner; z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        var at = Vector2.Transform(new Vector2(world.X, world.Y), ToPixels(world.Z));
        return new Vector3(at, world.Z - Object.WorldPosition.Z);
    }

    /// <summary>The point at the given distance from the camera that is seen at those pixels.</summary>
    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var z = Object.WorldPosition.Z + screen.Z;
        Matrix3x2.Invert(ToPixels(z), out var back);
        return new Vector3(Vector2.Transform(new Vector2(screen.X, screen.Y), back), z);
    }

    /// <summary>From 0 to 1 across the window.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var screen = WorldToScreen(world);
        return new Vector3(screen.X / Screen.Width, screen.Y / Screen.Height, screen.Z);
    }

    /// <summary>The plane at a depth, as it lies on the window.</summary>
    public Matrix3x2 ToPixels(float z)
    {
        var camera = Object.WorldPosition;
        var scale = Screen.Height / (2 * HalfHeightAt(z));
        var turn = Matrix3x2.CreateRotation(-Object.Angle * MathF.PI / 180);
        return Matrix3x2.CreateTranslation(-camera.X, -camera.Y) * turn * Matrix3x2.CreateScale(scale)
            * Matrix3x2.CreateTranslation(Screen.Width / 2f, Screen.Height / 2f);
    }

    protected internal override void Enable() => Game.View.Add(this);

    protected internal override void Disable() => Game.View.Remove(this);
}
