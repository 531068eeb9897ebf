using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Moves objects along a spiral into a point.</summary>
public static class TweenVortex
{
    /// <summary>Moves objects along a spiral. The velocity is in world units per second, which are pixels on a canvas.</summary>
    public static void SimpleVortex(SceneObject[] objects, SceneObject target, float duration, float velocity, bool clockwise)
    {
        foreach (var o in objects) CoroutineRunner.Instance?.Run(VortexCoroutine(o, target, duration, velocity, clockwise));
    }

    /// <summary>Moves an object for a fixed time. It may not reach the target exactly, or may pass it.</summary>
    public static IEnumerator VortexCoroutine(SceneObject moved, SceneObject target, float duration, float velocity, bool clockwise)
    {
        var startDistance = CalcDistance(moved, target);
        for (var elapsed = 0f; elapsed < duration && Life.Alive(moved) && Life.Alive(target); elapsed += Time.Delta)
        {
            var away = GetVectorBetweenObjects(moved, target);
            var direction = GetRotatedPoint(GetOrthogonalVector(away, clockwise), AlphaFunc(away.Length(), startDistance), clockwise);
            moved.WorldPosition += Vector3.Transform(new Vector3(direction, 0), moved.WorldRotation) * (velocity * Time.Delta);
            yield return null;
        }
    }

    /// <summary>Moves objects straight to the target.</summary>
    public static void SwoopTest(SceneObject[] objects, SceneObject target, float duration)
    {
        foreach (var o in objects) o.MoveAlong(GetStraightPath(o, target), duration, inWorld: true).Ease(Ease.Linear);
    }

    public static CurvedPath GetStraightPath(SceneObject moved, SceneObject target)
    {
        Vector3 start = moved.WorldPosition, end = target.WorldPosition, quarter = (end - start) / 4;
        return CurvedPath.Bezier(start, start + quarter, end - quarter, end);
    }

    public static Vector2 GetVectorBetweenObjects(SceneObject first, SceneObject second) =>
        (first.WorldPosition - second.WorldPosition).AsVector2();

    public static float CalcDistance(SceneObject first, SceneObject second) => GetVectorBetweenObjects(first, second).Length();

    /// <summary>A perpendicular vector of length 1; zero if the given one is too short to have a direction.</summary>
    public static Vector2 GetOrthogonalVector(Vector2 v, bool clockwise) =>
        v.Length() <= 1e-5f ? Vector2.Zero : Vector2.Normalize(clockwise ? new Vector2(v.Y, -v.X) : new Vector2(-v.Y, v.X));

    public static Vector2 GetRotatedPoint(Vector2 point, float radians, bool clockwise) =>
        Vector2.Transform(point, Matrix3x2.CreateRotation(clockwise ? -radians : radians));

    /// <summary>The angle between the path and a circle around the target, in radians: 45° at the start, 90° at the target.</summary>
    public static float AlphaFunc(float distance, float startDistance) =>
        MathF.PI / 2 - (startDistance > 0 ? MathF.PI / 4 * distance / startDistance : 0);
}
