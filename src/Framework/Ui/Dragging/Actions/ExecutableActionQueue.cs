namespace Spindrift.Framework;

/// <summary>Lets the actions of a scene become possible one after the other.</summary>
public sealed class ExecutableActionQueue : Component, ISceneComponent
{
    readonly Queue<UserAction> _userActions = [];

    public event Action? QueueEmpty;

    /// <summary>The one whose turn came last.</summary>
    public UserAction? Head { get; set; }

    public void EnqueueAction(UserAction action)
    {
        _userActions.Enqueue(action);
        action.SetExecuteAbility(false);
    }

    public void DequeueAction()
    {
        if (_userActions.TryDequeue(out var next)) (Head = next).SetExecuteAbility(true);
        else Events.Tell(QueueEmpty);
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(ExecutableActionQueue), this);
}
