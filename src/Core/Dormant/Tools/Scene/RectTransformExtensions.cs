/*
 * Reads and writes the box and position of interface objects. The four corner setters share one
 * helper, which turns the wanted corner into a pivot position from the current size and pivot, so
 * set those two first. Setting only a width or height reads the other side back and writes both.
 * Whatever touches size, pivot or corners needs an object with a box and throws without one.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Sets sizes and positions of objects of the user interface. Positions are relative to the parent's pivot, y upwards.</summary>
public static class RectTransformExtensions
{
    public static void SetDefaultScale(this SceneObject trans) => trans.Scale = Vector3.One;

    public static void SetPivotAndAnchors(this SceneObject trans, Vector2 aVec)
    {
        var box = trans.Box!;
        box.Pivot = box.AnchorMin = box.AnchorMax = aVec;
    }

    public static Vector2 GetSize(this SceneObject trans) => trans.Box!.Size;

    public static float GetWidth(this SceneObject trans) => trans.GetSize().X;

    public static float GetHeight(this SceneObject trans) => trans.GetSize().Y;

    /// <summary>
    /// Keeps the depth, as only X and Y are replaced.
    /// </summary>
    public static void SetPositionOfPivot(this SceneObject trans, Vector2 newPos) => trans.Position = new Vector3(newPos, trans.Position.Z);

    public static void SetLeftBottomPosition(this SceneObject trans, Vector2 newPos) => trans.SetCorner(newPos, Vector2.Zero);

    public static void SetLeftTopPosition(this SceneObject trans, Vector2 newPos) => trans.SetCorner(newPos, Vector2.UnitY);

    public static void SetRightBottomPosition(this SceneObject trans, Vector2 newPos) => trans.SetCorner(newPos, Vector2.UnitX);

    public static void SetRightTopPosition(this SceneObject trans, Vector2 newPos) => trans.SetCorner(newPos, Vector2.One);

    /// <summary>Sets the size and leaves the pivot where it is.</summary>
    public static void SetSize(this SceneObject trans, Vector2 newSize) => trans.Box!.Size = newSize;

    public static void SetWidth(this SceneObject trans, float newSize) => trans.SetSize(new Vector2(newSize, trans.GetHeight()));

    public static void SetHeight(this SceneObject trans, float newSize) => trans.SetSize(new Vector2(trans.GetWidth(), newSize));

    /// <summary>
    /// The corner is a fraction of the size, from (0, 0) at left bottom to (1, 1) at right top.
    /// With pivot (0.5, 0.5), size (100, 40) and the right top corner wanted at (200, 100), the
    /// pivot goes to (150, 80). Scale and rotation are not taken into account.
    /// </summary>
    static void SetCorner(this SceneObject trans, Vector2 newPos, Vector2 corner) =>
        trans.SetPositionOfPivot(newPos + (trans.Box!.Pivot - corner) * trans.GetSize());
}
