using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Lets the player drag a box freely, like a window.</summary>
public class DraggableRectTransform : Component, IDragHandler
{
    Vector3 _dragOffset;

    void IDragHandler.BeginDrag(Pointer finger) => _dragOffset = Object.WorldPosition - new Vector3(finger.Start, 0);

    void IDragHandler.Drag(Pointer finger) => Object.WorldPosition = new Vector3(finger.At, 0) + _dragOffset;
}
