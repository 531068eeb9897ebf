using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>An object in the world that follows the finger, held by the point that was touched.</summary>
public class DraggableObject : ClickableObject, IDragHandler
{
    /// <summary>Maximum speed in world units per second.</summary>
    public float speed = 100;

    SceneObject? _draggableTransform;
    Vector2 _grab;

    public bool CanDrag { get; private set; } = true;

    SceneObject Dragged => _draggableTransform ?? Object;

    public virtual void SetDraggableTransform(SceneObject transform) => _draggableTransform = transform;

    public virtual void SetDraggAbility(bool flag) => CanDrag = flag;

    protected override void StartClick(Pointer finger)
    {
        base.StartClick(finger);
        _grab = InWorld(finger) - Dragged.WorldPosition.AsVector2();
    }

    protected virtual void Dragging(Pointer finger)
    {
        if (CanDrag) MoveTowards(Dragged, InWorld(finger) - _grab, speed);
    }

    void IDragHandler.Drag(Pointer finger) => Dragging(finger);

    Vector2 InWorld(Pointer finger) =>
        Camera.Main!.ScreenToWorldPointForPerspectiveCamera(new Vector3(finger.At, 0), Dragged.WorldPosition.Z).AsVector2();
}
