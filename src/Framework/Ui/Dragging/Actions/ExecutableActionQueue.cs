namespace Spindrift.Framework;

/// <summary>Enables the actions of a scene one after the other.</summary>
public sealed class ExecutableActionQueue : Component, ISceneComponent
{
    readonly Queue<UserAction> _userActions = [];

    public event Action? QueueEmpty;

    /// <summary>The action that was enabled last.</summary>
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
