namespace Spindrift.Dormant;

/// <summary>
/// Manages the containers of the scene. Those with the same name share a state. Requests to open the window for choosing are queued;
/// without such a window they end at once.
/// </summary>
public class ObjectViewSelectionUI : Component, ISceneComponent
{
    const int Tries = 5;

    readonly Dictionary<string, List<IObjectContainerView>> _containers = [];
    readonly HashSet<string> _pending = [];
    readonly Queue<IEnumerator> _queue = [];
    IObjectContainerViewStateProvider? _provider;
    IObjectViewSelectionUIAction? _heard;
    bool _isWorking;

    /// <summary>
    /// Raised in order when: a request was queued, the queue has started, a request is being handled, the queue is empty.
    /// </summary>
    public event Action? ShowNextRequestEvent, ShowEvent, NextRequestEvent, HideEvent;

    /// <summary>Raised when a state was set in the window, and when it was set by other code.</summary>
    public event Action<string, string>? SelectUIEvent, SetStateExternalEvent;

    public event Action<string>? ResetStateEvent;

    public IObjectViewSelectionUIAction? ShowAction { get; private set; }

    public void RegisterContainer(IObjectContainerView container)
    {
        if (!_containers.TryGetValue(container.Name, out var same)) _containers[container.Name] = same = [];
        if (same.Contains(container)) return;
        same.Add(container);
        container.OnClick += Show;
        if (_provider is null) _pending.Add(container.Name);
        else container.SetState(_provider.GetState(container.Name), useDefaultBehaviour: true);
    }

    public void UnRegisterContainer(IObjectContainerView container)
    {
        if (_containers.GetValueOrDefault(container.Name)?.Remove(container) == true) container.OnClick -= Show;
    }

    public void SetIObjectContainerViewStateProvider(IObjectContainerViewStateProvider? provider)
    {
        _provider = provider;
        if (provider is null) return;
        foreach (var name in _pending.ToArray()) Apply(name, provider.GetState(name), force: true);
        _pending.Clear();
    }

    public void SetShowAction(IObjectViewSelectionUIAction? showAction)
    {
        if (ShowAction != showAction) ShowAction?.Cancel();
        ShowAction = showAction;
    }

    public void SetState(string containerName, string state, bool force)
    {
        Apply(containerName, state, force);
        Events.Tell(SetStateExternalEvent, containerName, state);
    }

    public void SetAnimatedState(string containerName, string state)
    {
        Apply(containerName, state, force: false);
        Events.Tell(SelectUIEvent, containerName, state);
    }

    /// <summary>Returns a container to its stored state, or the default one if none is stored.</summary>
    public void ResetState(string containerName)
    {
        Apply(containerName, _provider?.GetState(containerName), force: true);
        Events.Tell(ResetStateEvent, containerName);
    }

    public void SaveState(string containerName, string state) => _provider?.SaveState(containerName, state);

    public void Show(IObjectContainerView container) => Ask(container, isFromSequencerCommand: false);

    /// <summary>Opens one window for several containers. Unknown names are ignored.</summary>
    public void Customize(IEnumerable<string> containerNames)
    {
        IObjectContainerView[] containers = [.. containerNames.Select(First).OfType<IObjectContainerView>()];
        Enqueue(Choosing(containers, chooser => chooser.ShowMany(containers)));
    }

    /// <summary>Opens the window for a container, waiting a few frames for it to register. Ends when the queue is empty.</summary>
    public IEnumerator CustomizeObject(string containerName)
    {
        for (var i = 0; i < Tries; i++)
        {
            if (First(containerName) is { } container)
            {
                Ask(container, isFromSequencerCommand: true);
                while (_isWorking) yield return null;
                yield break;
            }
            yield return null;
        }
    }

    protected virtual IEnumerator? OnShow(IObjectContainerView container) => null;

    protected virtual IEnumerator? OnHide(IObjectContainerView container) => null;

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(ObjectViewSelectionUI), this);

    protected override void Destroyed()
    {
        foreach (var container in _containers.Values.SelectMany(static same => same)) container.OnClick -= Show;
        _containers.Clear();
    }

    IObjectContainerView? First(string name) => _containers.GetValueOrDefault(name)?.FirstOrDefault();

    void Apply(string name, string? state, bool force)
    {
        foreach (var container in _containers.GetValueOrDefault(name)?.ToArray() ?? []) container.SetState(state, force);
    }

    void Ask(IObjectContainerView container, bool isFromSequencerCommand) =>
        Enqueue(Choosing([container], chooser => chooser.Show(container, isFromSequencerCommand)));

    void Enqueue(IEnumerator request)
    {
        _queue.Enqueue(request);
        Events.Tell(ShowNextRequestEvent);
        if (!_isWorking) Run(Working());
    }

    /// <summary>Handles the queue. Each request runs in its own routine, so that an exception does not stop the others.</summary>
    IEnumerator Working()
    {
        _isWorking = true;
        try
        {
            Events.Tell(ShowEvent);
            while (_queue.Count > 0)
            {
                Events.Tell(NextRequestEvent);
                yield return Run(_queue.Dequeue());
                Hear(null);
            }
        }
        finally
        {
            _isWorking = false;
            Hear(null);
        }
        Events.Tell(HideEvent);
    }

    IEnumerator Choosing(IObjectContainerView[] containers, Func<IObjectViewSelectionUIAction, IEnumerator> show)
    {
        foreach (var before in containers.Select(OnShow).OfType<IEnumerator>()) yield return before;
        Hear(ShowAction);
        if (_heard != null) yield return show(_heard);
        Hear(null);
        foreach (var after in containers.Select(OnHide).OfType<IEnumerator>()) yield return after;
    }

    void Hear(IObjectViewSelectionUIAction? chooser)
    {
        _heard?.SaveStateEvent -= SaveState;
        _heard?.SetStateEvent -= SetAnimatedState;
        _heard?.ResetStateEvent -= ResetState;
        _heard = chooser;
        chooser?.SaveStateEvent += SaveState;
        chooser?.SetStateEvent += SetAnimatedState;
        chooser?.ResetStateEvent += ResetState;
    }
}
