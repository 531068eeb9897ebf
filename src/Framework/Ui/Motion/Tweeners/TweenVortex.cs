using System.Collections;
using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Sucks objects into a point along a spiral.</summary>
public static class TweenVortex
{
    /// <summary>The velocity is in units of the world a second; on a canvas those are pixels.</summary>
    public static void SimpleVortex(SceneObject[] objects, SceneObject target, float duration, float velocity, bool clockwise)
    {
        foreach (var o in objects) CoroutineRunner.Instance?.Run(VortexCoroutine(o, target, duration, velocity, clockwise));
    }

    /// <summary>Lasts its time, wherever that leaves the object: it neither snaps to the target nor stops there.</summary>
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

    /// <summary>The same without the spiral.</summary>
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

    /// <summary>Of length 1; nothing for a vector too short to have a direction.</summary>
    public static Vector2 GetOrthogonalVector(Vector2 v, bool clockwise) =>
        v.Length() <= 1e-5f ? Vector2.Zero : Vector2.Normalize(clockwise ? new Vector2(v.Y, -v.X) : new Vector2(-v.Y, v.X));

    public static Vector2 GetRotatedPoint(Vector2 point, float radians, bool clockwise) =>
        Vector2.Transform(point, Matrix3x2.CreateRotation(clockwise ? -radians : radians));

    /// <summary>How far the way turns inwards from the circle, in radians: half way at the start, all the way at the target.</summary>
    public static float AlphaFunc(float distance, float startDistance) =>
        MathF.PI / 2 - (startDistance > 0 ? MathF.PI / 4 * distance / startDistance : 0);
}
