namespace Spindrift.Lobby;

/// <summary>Gives the buttons of features a place in the lobby's panels, each under a name of its own.</summary>
public sealed class LobbyIconContainerManager : Component, ISceneComponent
{
    public enum Panel
    {
        /// <summary>The first side that has room; never top or bottom.</summary>
        any = 0,
        left = 1,
        right = 2,
        top = 3,
        bottom = 4,
    }

    /// <summary>Their order decides which one is chosen.</summary>
    public AbstractLobbyIconPanel[] panels = [];

    readonly Dictionary<string, AbstractLobbyIconPanel> _knownIcons = [];
    IPopupManager? _popupManager;
    bool _isRefreshDue;

    public event Action<BaseLobbyIcon>? OnIconClicked;

    /// <summary>False while popups are open: what is placed or shown then waits until they have closed.</summary>
    public bool IconsVisibility { get; private set; } = true;

    /// <summary>The icon of that name, made from the link unless it is there. Null without room, or without such an asset.</summary>
    public BaseLobbyIcon? AddIcon(string iconName, AssetReference? link) => AddIcon(iconName, () => link?.Instantiate());

    /// <summary>The same from a function that makes an object with a <see cref="BaseLobbyIcon"/>.</summary>
    public BaseLobbyIcon? AddIcon(string iconName, Func<SceneObject?> template)
    {
        if (GetIcon(iconName) is { } known) return known;
        return template()?.Get<BaseLobbyIcon>() is { } icon && AddIconInstance(iconName, icon) ? icon : null;
    }

    /// <summary>False without room. Another icon that has this name leaves.</summary>
    public bool AddIconInstance(string iconName, BaseLobbyIcon? icon)
    {
        if (!Life.Alive(icon)) return false;
        if (GetIcon(iconName) == icon) return true;
        RemoveIcon(iconName);
        Gone(icon);     // from the place that it may have under another name
        ForgetDestroyed();
        if (PanelFor(icon.panel) is not { } panel || !panel.AddIcon(iconName, icon, IconsVisibility)) return false;
        _knownIcons[iconName] = panel;
        icon.OnButtonClicked += Clicked;
        icon.OnShow += Shown;
        icon.OnDestroyEvent += Gone;
        return true;
    }

    /// <summary>Null when none is placed under that name.</summary>
    public BaseLobbyIcon? GetIcon(string iconName) => _knownIcons.GetValueOrDefault(iconName)?.GetIcon(iconName).Live();

    /// <summary>Frees its name and its place. The icon is hidden, not destroyed.</summary>
    public BaseLobbyIcon? RemoveIcon(string eventName)
    {
        var icon = Forget(eventName);
        icon.Live()?.Hide();
        return icon;
    }

    /// <summary>Lets all be seen that want to be, whatever is open.</summary>
    public void ExternalUpdateIconsVisibility()
    {
        _isRefreshDue = false;
        ForgetDestroyed();
        foreach (var panel in panels) panel.Live()?.UpdateIconsVisibility();
    }

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(LobbyIconContainerManager), this);
        _popupManager = Resolver.Find<IPopupManager>();
    }

    protected override void Enable()
    {
        _popupManager?.OpenPopupStarted += PopupOpens;
        _popupManager?.ClosePopupStarted += PopupsClosed;
    }

    protected override void LateUpdate()
    {
        // A popup that could not be made, or was destroyed, never says that it closes.
        if (!IconsVisibility && _popupManager is { IsPopupOpenedOrOpening: false }) PopupsClosed(null);
        else if (IconsVisibility && _isRefreshDue) ExternalUpdateIconsVisibility();
    }

    protected override void Disable()
    {
        _popupManager?.OpenPopupStarted -= PopupOpens;
        _popupManager?.ClosePopupStarted -= PopupsClosed;
    }

    protected override void Destroyed()
    {
        foreach (var (name, panel) in _knownIcons) StopListening(panel.GetIcon(name));
        _knownIcons.Clear();
    }

    AbstractLobbyIconPanel? PanelFor(Panel wanted) => panels
        .Where(Life.Alive)
        .GroupBy(static panel => panel.Position)
        .Where(side => wanted == Panel.any ? side.Key is not (Panel.top or Panel.bottom) : side.Key == wanted)
        .SelectMany(static side => side)
        .FirstOrDefault(static panel => panel.CanAddIcon);

    BaseLobbyIcon? Forget(string name)
    {
        if (!_knownIcons.Remove(name, out var panel)) return null;
        var icon = panel.RemoveIcon(name);
        StopListening(icon);
        return icon;
    }

    /// <summary>One that was destroyed before it ever woke could not say so.</summary>
    void ForgetDestroyed()
    {
        foreach (var name in _knownIcons.Keys.Where(name => GetIcon(name) is null).ToArray()) Forget(name);
    }

    void StopListening(BaseLobbyIcon? icon)
    {
        icon?.OnButtonClicked -= Clicked;
        icon?.OnShow -= Shown;
        icon?.OnDestroyEvent -= Gone;
    }

    void Clicked(BaseLobbyIcon icon) => Events.Tell(OnIconClicked, icon);

    void Shown(BaseLobbyIcon icon) => _isRefreshDue = true;

    void Gone(BaseLobbyIcon icon)
    {
        if (_knownIcons.FirstOrDefault(known => known.Value.GetIcon(known.Key) == icon).Key is { } name) Forget(name);
    }

    void PopupOpens(string name) => IconsVisibility = false;

    void PopupsClosed(Popup? none)
    {
        IconsVisibility = true;
        ExternalUpdateIconsVisibility();
    }
}
