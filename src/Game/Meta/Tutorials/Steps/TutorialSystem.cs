namespace Spindrift.Meta;

/// <summary>Shows the tutorial in the lobby: waits until the button of a task can be pressed, and points at it.</summary>
public sealed class TutorialSystem : Component, ISceneComponent
{
    /// <summary>Seconds that a task waits for its button. After that it counts as completed.</summary>
    const float Patience = 2;

    public readonly TutorialOverlay m_tutorialOverlay = new();
    public readonly TutorialPopup m_tutorialPopup = new();

    /// <summary>An invisible layer that blocks touches between two tasks.</summary>
    readonly SceneObject _guard = new Image { Color = Color.Clear }.In(Box.Fill());

    readonly TutorialManager _manager;

    public TutorialSystem(TutorialManager manager)
    {
        (_manager, _guard.ActiveSelf) = (manager, false);
        this.In(Box.Fill(), _guard, m_tutorialOverlay.Object, m_tutorialPopup.Object);
    }

    public static TutorialSystem? Current => S.DI<TutorialSystem>();

    /// <summary>Starts a task. Returns false when it was skipped. If the lobby ends first, the task is not completed.</summary>
    public bool SetTask(int step, TutorialTask task, Action onCompleteCallback)
    {
        var isDue = task.isDue?.Invoke() ?? true;
        if (isDue) Run(Lead(step, task, onCompleteCallback));
        else onCompleteCallback();
        return isDue;
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(TutorialSystem), this);

    protected override void Enable() => _manager.Lend(this);

    protected override void Disable() => _manager.TakeBack(this);

    static SceneObject? TargetOf(TutorialTask task)
    {
        var target = task.targetButton().Live();
        return target?.Get<AbstractTutorialButton>() is { } redirect ? redirect.TutorialButton : target;
    }

    IEnumerator Lead(int step, TutorialTask task, Action completed)
    {
        var insists = task.tutorialType == TutorialType.OVERLAY;
        for (var waited = 0f; waited < Patience;)
        {
            var target = TargetOf(task);
            var isCovered = target != null && TutorialTargets.IsCovered(target);
            if (!isCovered && TutorialTargets.IsOnScreen(target) && TutorialTargets.TakesTouches(target!))
            {
                yield return PointAt(step, task, target!);
                break;
            }
            _guard.ActiveSelf = insists && !isCovered;
            if (!isCovered) waited += Time.UnscaledDelta;
            yield return null;
        }
        _guard.ActiveSelf = false;
        completed();
    }

    IEnumerator PointAt(int step, TutorialTask task, SceneObject target)
    {
        var button = TutorialTargets.ButtonOf(target);
        if (button is null) Log.Error($"Tutorial step: {step}. No Button on or above target '{target.Name}'.", this);
        if (button is not { Interactable: true }) yield break;
        var isDone = _guard.ActiveSelf = false;
        if (task.tutorialType == TutorialType.OVERLAY)
            m_tutorialOverlay.ShowTutorialOverlay(target, () => isDone = true, useArrow: true, task.textKey);
        else
            m_tutorialPopup.ShowTutorialPopup(target, () => isDone = true, useArrow: true, task.textKey);
        while (!isDone) yield return null;
    }
}
