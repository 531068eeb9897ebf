namespace Spindrift.Framework;

/// <summary>Disables a control, and shows that it is busy, until the operation that it has started ends.</summary>
public class AwaitableUIElementLocker : Component
{
    /// <summary>Objects shown while the control is busy.</summary>
    public OnOffObjects? awaitableElements;

    public Control? uiElement;

    readonly HashSet<IEnumerator> _running = [];
    bool _previousValue;

    public bool IsBusy { get; private set; }

    public AwaitableUIElementLocker Init(Control? uiElement, OnOffObjects? awaitableElements = null)
    {
        this.uiElement = uiElement;
        if (awaitableElements != null) (this.awaitableElements = awaitableElements).Off();
        return this;
    }

    /// <summary>Runs a coroutine while the control is disabled. If several run, the last one to end enables it.</summary>
    public IEnumerator Await(IEnumerator routine)
    {
        _running.Add(routine);
        Run();
        try
        {
            yield return routine;
        }
        finally
        {
            if (_running.Remove(routine) && _running.Count == 0) Stop();
        }
    }

    public virtual void Run()
    {
        if (uiElement != null)
        {
            if (!IsBusy) _previousValue = uiElement.Interactable;
            uiElement.Interactable = false;
        }
        IsBusy = true;
        awaitableElements?.On();
    }

    /// <summary>Enables the control. The operation continues.</summary>
    public virtual void Stop()
    {
        if (!IsBusy) return;
        IsBusy = false;
        _running.Clear();
        uiElement?.Interactable = _previousValue;
        awaitableElements?.Off();
    }

    /// <summary>Enables or disables the control now, and also after a running operation.</summary>
    public void SetActiveStatus(bool value) => uiElement?.Interactable = _previousValue = value;

    public new void Enable() => SetActiveStatus(true);

    public new void Disable() => SetActiveStatus(false);

    protected override void Wake() => Object.Add(new Watch(this));

    /// <summary>Needed because the locker's own <see cref="Disable"/> hides the engine method of that name.</summary>
    sealed class Watch(AwaitableUIElementLocker locker) : Component
    {
        protected override void Disable() => locker.Stop();
    }
}
