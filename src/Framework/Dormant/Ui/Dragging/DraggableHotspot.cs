using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Is held inside the upright rectangle around some points of the screen, instead of inside a box.</summary>
public class DraggableHotspot : DraggableUIObject
{
    public float moveSpeed = 100;

    /// <summary>In pixels; at least one.</summary>
    public Vector3[]? RestrictedArea;

    /// <summary>Set it with the points: the next step of a drag reads them, and clears it.</summary>
    public bool IsRestrictArea;

    protected override void Dragging(Pointer finger)
    {
        Follow(finger, moveSpeed);
        if (RestrictedArea is null) return;
        if (IsRestrictArea)
        {
            var bounds = Rect.Around(Array.ConvertAll(RestrictedArea, static point => point.AsVector2()));
            (minPosition, maxPosition, IsRestrictArea) = (bounds.Min, bounds.Max, false);
        }
        Dragged.WorldPosition = WithinBounds(Object.WorldPosition);
    }
}
