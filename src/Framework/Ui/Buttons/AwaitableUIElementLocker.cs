namespace Spindrift.Framework;

/// <summary>Keeps a control switched off, and shows that it is busy, until what it has started is over.</summary>
public class AwaitableUIElementLocker : Component
{
    /// <summary>On while it is busy.</summary>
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

    /// <summary>The routine under the lock. Of several at a time, the last to end opens it.</summary>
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

    /// <summary>Opens the lock. What was awaited goes on.</summary>
    public virtual void Stop()
    {
        if (!IsBusy) return;
        IsBusy = false;
        _running.Clear();
        uiElement?.Interactable = _previousValue;
        awaitableElements?.Off();
    }

    /// <summary>At once, and also after what runs now.</summary>
    public void SetActiveStatus(bool value) => uiElement?.Interactable = _previousValue = value;

    public new void Enable() => SetActiveStatus(true);

    public new void Disable() => SetActiveStatus(false);

    protected override void Wake() => Object.Add(new Watch(this));

    /// <summary>The locker's own <see cref="Disable"/> hides the engine's hook of that name.</summary>
    sealed class Watch(AwaitableUIElementLocker locker) : Component
    {
        protected override void Disable() => locker.Stop();
    }
}
