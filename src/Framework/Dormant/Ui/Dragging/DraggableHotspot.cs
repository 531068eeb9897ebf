using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Can be dragged within the bounding rectangle of some screen points instead of a box.</summary>
public class DraggableHotspot : DraggableUIObject
{
    public float moveSpeed = 100;

    /// <summary>The points that span the area, in pixels; at least one.</summary>
    public Vector3[]? RestrictedArea;

    /// <summary>Set this after changing the points. The next step of a drag applies them and resets it.</summary>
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
