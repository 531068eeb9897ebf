using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// An object on a canvas that follows the finger, held by the point that was touched. It can return to its start when released.
/// </summary>
public class DraggableUIObject : ClickableUIObject, IDragHandler
{
    /// <summary>Keeps the object inside this box, which should be its parent.</summary>
    public SceneObject? rectArea;

    public bool freezeX, freezeY, needReturnToStart;

    /// <summary>Speeds in <see cref="ClickableUIObject.WorldUnit"/>s per second; a local return uses the parent's units.</summary>
    public float speed = 100, returnSpeed;

    /// <summary>Whether the start position is relative to the parent, and moves with it.</summary>
    public bool IsLocal;

    protected Vector2 minPosition, maxPosition;

    SceneObject? _draggableTransform;
    Vector3 _selfStartPosition;
    Vector2 _grab;
    Tween? _return;

    public virtual bool CanDrag { get; set; } = true;

    /// <summary>The position of the press in pixels.</summary>
    public Vector2 startClickPosition { get; set; }

    public Vector2 endClickPosition { get; set; }

    protected SceneObject Dragged => _draggableTransform ?? Object;

    Vector3 Here => IsLocal ? Object.Position : Object.WorldPosition;

    public virtual void SetDraggAbility(bool flag) => CanDrag = flag;

    public virtual void SetNeedReturn(bool flag) => needReturnToStart = flag;

    public virtual void SetDraggableTransform(SceneObject transform) => _draggableTransform = transform;

    public void SetSelfStartPosition(Vector3 position) => _selfStartPosition = position;

    /// <summary>Returns the object to its start; immediately if the speed is 0.</summary>
    public void ReturnToStartPosition(Action? finishedCallback, float speed, float delay = 0)
    {
        _return?.Cancel(tell: true);
        var seconds = speed > 0 ? Vector3.Distance(Here, _selfStartPosition) / (IsLocal ? speed : speed * WorldUnit) : 0;
        _return = Object.MoveTo(_selfStartPosition, seconds, inWorld: !IsLocal).After(delay).Ease(Ease.Linear);
        _return.Done = finishedCallback;
    }

    protected override void Start()
    {
        if (rectArea?.Box is { } area) (minPosition, maxPosition) = (area.Rect.Min, area.Rect.Max);
    }

    protected override void StartClick(Pointer finger)
    {
        base.StartClick(finger);
        if (_return is not { IsRunning: true }) _selfStartPosition = Here;
        else if (CanDrag) _return.Cancel(tell: true);       // caught while returning: the start position stays the same
        startClickPosition = finger.At;
        _grab = finger.At - Dragged.WorldPosition.AsVector2();
    }

    protected override void EndClick(Pointer finger)
    {
        endClickPosition = finger.At;
        base.EndClick(finger);
        if (needReturnToStart) ReturnToStartPosition(null, returnSpeed);
    }

    protected virtual void Dragging(Pointer finger)
    {
        Follow(finger, speed);
        if (Life.Alive(rectArea)) Dragged.Position = WithinBounds(Object.Position);
    }

    protected void Follow(Pointer finger, float unitsASecond)
    {
        Vector2 target = finger.At - _grab, now = Dragged.WorldPosition.AsVector2();
        MoveTowards(Dragged, new Vector2(freezeX ? now.X : target.X, freezeY ? now.Y : target.Y), unitsASecond * WorldUnit);
    }

    protected Vector3 WithinBounds(Vector3 position) => new(Vector2.Clamp(position.AsVector2(), minPosition, maxPosition), position.Z);

    void IDragHandler.Drag(Pointer finger)
    {
        if (CanDrag) Dragging(finger);
    }
}
