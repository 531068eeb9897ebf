using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Succeeds when its element is dropped close enough to a target. A hit is reported as executed twice, a miss once.</summary>
public class DraggableAction : UserAction
{
    const float ReturnSpeed = 100, ReturnDelay = 0.2f;

    /// <summary>Whether the element returns to its start after a miss.</summary>
    public bool needReturn;

    public SceneObject target = null!;

    /// <summary>The allowed distance in <see cref="ClickableUIObject.WorldUnit"/>s.</summary>
    public float allowableDistance;

    public DraggableUIObject? Draggable => clickable as DraggableUIObject;

    public override bool IsPositiveReactionComingUp =>
        needCheckSelf && Vector3.Distance(Object.WorldPosition, target.WorldPosition) <= allowableDistance * ClickableUIObject.WorldUnit;

    public void SetTargetTransform(SceneObject transform) => target = transform;

    protected override void StartExecuteAction()
    {
        base.StartExecuteAction();
        Draggable?.SetDraggAbility(CanExecuteAction);
    }

    protected override void EndExecuteAction()
    {
        CheckTargetProximity();
        base.EndExecuteAction();
    }

    protected virtual void CheckTargetProximity()
    {
        if (IsPositiveReactionComingUp)
        {
            SetExecuteAbility(false);
            ShowPoisitiveReaction();
            needReturn = false;
            ActionCompleted(actionsQueue);
            TellExecuted();
        }
        if (needReturn) Draggable?.ReturnToStartPosition(null, ReturnSpeed, ReturnDelay);
    }
}
