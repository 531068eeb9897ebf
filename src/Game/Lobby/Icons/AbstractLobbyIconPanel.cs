namespace Spindrift.Lobby;

/// <summary>Holds icons by name, each in a container. It also works while it is hidden.</summary>
public abstract class AbstractLobbyIconPanel : Component
{
    protected sealed class VisibilitySettings(BaseLobbyIconWrapper wrapper)
    {
        public readonly BaseLobbyIconWrapper wrapper = wrapper;

        /// <summary>Whether the container is to be active after the next refresh.</summary>
        public bool wrapperVisibility;
    }

    public LobbyIconContainerManager.Panel position;

    /// <summary>Makes an object with a <see cref="BaseLobbyIconWrapper"/>.</summary>
    public Func<SceneObject> iconContainerTemplate = static () => new BaseLobbyIconWrapper().In(LobbyIcons.Cell());

    protected readonly Dictionary<string, VisibilitySettings> wrappers = [];

    readonly SimplePool _containersPool;

    protected AbstractLobbyIconPanel() => _containersPool = new SimplePool(MakeContainer);

    public LobbyIconContainerManager.Panel Position => position;

    public abstract bool CanAddIcon { get; }

    protected abstract SceneObject WrappersParent { get; }

    /// <summary>Keeps removed icons once their container is reused: left there, they could cover the new icon.</summary>
    SceneObject Shelf
    {
        get
        {
            if (field is null) Object.Add(field = new SceneObject("Removed", active: false));
            return field;
        }
    }

    /// <param name="visibility">Whether the icon may be seen at once. When false, it appears at the next refresh.</param>
    public bool AddIcon(string iconName, BaseLobbyIcon icon, bool visibility)
    {
        if (!CanAddIcon) return false;
        var wrapper = (BaseLobbyIconWrapper)_containersPool.GetObject()!;
        foreach (var removed in wrapper.Object.Children.ToArray()) Shelf.Add(removed);
        wrapper.OnHide += OnWrapperHideRequested;
        wrapper.OnShow += OnWrapperShowRequested;
        wrapper.Object.Name = iconName;
        wrapper.Object.SiblingIndex = icon.priorityInPanel;
        // An icon that is hidden when added leaves no gap.
        var entry = wrappers[iconName] = new VisibilitySettings(wrapper) { wrapperVisibility = icon.Object.ActiveSelf };
        wrapper.SetActive(visibility && entry.wrapperVisibility);
        wrapper.SetIcon(icon);
        if (!icon.Object.ActiveSelf) OnWrapperHideRequested(wrapper);       // The icon hid itself when it woke.
        return true;
    }

    public BaseLobbyIcon? GetIcon(string? iconName) => wrappers.GetValueOrDefault(iconName ?? "")?.wrapper.Icon;

    public BaseLobbyIcon? RemoveIcon(string? iconName)
    {
        if (!wrappers.Remove(iconName ?? "", out var entry)) return null;
        var (wrapper, icon) = (entry.wrapper, entry.wrapper.Icon);
        wrapper.OnHide -= OnWrapperHideRequested;
        wrapper.OnShow -= OnWrapperShowRequested;
        wrapper.Deinit();
        _containersPool.ReleaseObject(wrapper);
        return icon;
    }

    public void UpdateIconsVisibility()
    {
        // A copy: an icon that wakes here may place or remove another.
        foreach (var entry in wrappers.Values.ToArray()) entry.wrapper.SetActive(entry.wrapperVisibility && entry.wrapper.Icon != null);
    }

    protected virtual void OnWrapperShowRequested(BaseLobbyIconWrapper wrapper) => EntryOf(wrapper).wrapperVisibility = true;

    void OnWrapperHideRequested(BaseLobbyIconWrapper wrapper)
    {
        EntryOf(wrapper).wrapperVisibility = false;
        wrapper.SetActive(false);
    }

    VisibilitySettings EntryOf(BaseLobbyIconWrapper wrapper) => wrappers.Values.First(entry => entry.wrapper == wrapper);

    BaseLobbyIconWrapper MakeContainer()
    {
        var container = iconContainerTemplate();
        container.ActiveSelf = false;
        WrappersParent.Add(container);
        return container.Get<BaseLobbyIconWrapper>()!;
    }
}
