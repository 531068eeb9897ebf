/*
 * Collects a container's looks by name and offers the container for selection. Enabling starts a
 * coroutine that waits for the selection UI, then unlocks the button, registers the container and
 * calls Registered; disabling stops the wait and unregisters. Start fills the table of looks
 * before it calls OnAwake, so subclasses can use ViewOf there.
 */
namespace Spindrift.Dormant;

/// <summary>
/// Base of containers. While enabled it is registered in the scene's <see cref="ObjectViewSelectionUI"/>; before that its button is
/// disabled.
/// </summary>
public abstract class BaseObjectContainerViewUI : Component, IObjectContainerView
{
    public AbstractObjectContainerStateView[] states = [];
    public AbstractObjectContainerStateView? defaultState;
    public Button? button;

    readonly OrderedDictionary<string, AbstractObjectContainerStateView> _states = [];
    ObjectViewSelectionUI? _selection;
    INameProvider? _name;
    Routine? _registering;

    public event Action<IObjectContainerView>? OnClick;

    public virtual string Name => (_name ??= NameOf(Object)).Name;

    /// <summary>
    /// Looks that are not customizable are left out of the choice, but ViewOf still finds them.
    /// </summary>
    public virtual IEnumerable<string> States => _states.Where(static state => state.Value.Customizable).Select(static state => state.Key);

    public virtual string? ActiveState { get; protected set; }

    public abstract void SetState(string? state, bool useDefaultBehaviour);

    /// <summary>
    /// Needs a known name, since the indexer throws for others, whereas ViewOf returns null.
    /// </summary>
    public virtual PathAndBundleNamePair? GetView(string state) => _states[state].Preview;

    public void SetDefaultState()
    {
        if (Life.Alive(defaultState)) SetState(defaultState.Name, useDefaultBehaviour: true);
    }

    internal static INameProvider NameOf(SceneObject o) => o.Get<INameProvider>() ?? new ReadOnlyNameProvider(o.Name);

    protected AbstractObjectContainerStateView? ViewOf(string? state) => state is null ? null : _states.GetValueOrDefault(state).Live();

    protected virtual void OnAwake() { }

    protected virtual void Registered() { }

    protected override void Enable() => _registering = Run(Registering());

    protected override void Start()
    {
        // Add throws on a repeated name, so the names within this array must be unique.
        foreach (var view in states) _states.Add(view.Name, view);
        // The default look may also be listed in the array, so a name already present is accepted
        // here.
        if (defaultState != null) _states.TryAdd(defaultState.Name, defaultState);
        button?.Clicked += () => Events.Tell(OnClick, this);
        OnAwake();
    }

    protected override void Disable()
    {
        // A wait still in progress has to end here, or it would register a disabled container
        // later.
        _registering?.Stop();
        _selection.Live()?.UnRegisterContainer(this);
    }

    IEnumerator Registering()
    {
        button?.Interactable = false;
        // Yields before the first lookup, so registration never happens within the call that
        // enables the container.
        do yield return null;
        while ((_selection = S.DI<ObjectViewSelectionUI>()) is null);
        button?.Interactable = true;
        _selection.RegisterContainer(this);
        Registered();
    }
}
