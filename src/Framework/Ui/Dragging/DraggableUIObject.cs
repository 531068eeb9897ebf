using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Something on a canvas that follows the finger by the point where it was grabbed, and may go back when it is let go.</summary>
public class DraggableUIObject : ClickableUIObject, IDragHandler
{
    /// <summary>Holds the object's position inside this box's own rectangle: meant to be its parent.</summary>
    public SceneObject? rectArea;

    public bool freezeX, freezeY, needReturnToStart;

    /// <summary>In <see cref="ClickableUIObject.WorldUnit"/>s a second; a return that is local goes by the parent's own units.</summary>
    public float speed = 100, returnSpeed;

    /// <summary>The place to return to is one below the parent, and moves with it.</summary>
    public bool IsLocal;

    protected Vector2 minPosition, maxPosition;

    SceneObject? _draggableTransform;
    Vector3 _selfStartPosition;
    Vector2 _grab;
    Tween? _return;

    public virtual bool CanDrag { get; set; } = true;

    /// <summary>In pixels.</summary>
    public Vector2 startClickPosition { get; set; }

    public Vector2 endClickPosition { get; set; }

    protected SceneObject Dragged => _draggableTransform ?? Object;

    Vector3 Here => IsLocal ? Object.Position : Object.WorldPosition;

    public virtual void SetDraggAbility(bool flag) => CanDrag = flag;

    public virtual void SetNeedReturn(bool flag) => needReturnToStart = flag;

    public virtual void SetDraggableTransform(SceneObject transform) => _draggableTransform = transform;

    public void SetSelfStartPosition(Vector3 position) => _selfStartPosition = position;

    /// <summary>Without a speed it is there at once.</summary>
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
        else if (CanDrag) _return.Cancel(tell: true);       // caught on its way home, which stays its home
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
