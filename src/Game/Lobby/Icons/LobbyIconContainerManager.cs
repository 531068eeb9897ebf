namespace Spindrift.Lobby;

/// <summary>Gives the buttons of features a place in the lobby's panels, each under a name of its own.</summary>
public sealed class LobbyIconContainerManager : Component, ISceneComponent
{
    public enum Panel
    {
        /// <summary>The first side panel that has room, never the top or the bottom.</summary>
        any = 0,
        left = 1,
        right = 2,
        top = 3,
        bottom = 4,
    }

    /// <summary>The panels for icons. When several fit, the first one is used.</summary>
    public AbstractLobbyIconPanel[] panels = [];

    readonly Dictionary<string, AbstractLobbyIconPanel> _knownIcons = [];
    IPopupManager? _popupManager;
    bool _isRefreshDue;

    public event Action<BaseLobbyIcon>? OnIconClicked;

    /// <summary>Whether icons may appear. False while popups are open; new icons then appear once these have closed.</summary>
    public bool IconsVisibility { get; private set; } = true;

    /// <summary>Returns the icon of that name, created from the asset if needed. Null without room or without such an asset.</summary>
    public BaseLobbyIcon? AddIcon(string iconName, AssetReference? link) => AddIcon(iconName, () => link?.Instantiate());

    /// <summary>Returns the icon of that name, created if needed by the template, which must have a <see cref="BaseLobbyIcon"/>.</summary>
    public BaseLobbyIcon? AddIcon(string iconName, Func<SceneObject?> template)
    {
        if (GetIcon(iconName) is { } known) return known;
        return template()?.Get<BaseLobbyIcon>() is { } icon && AddIconInstance(iconName, icon) ? icon : null;
    }

    /// <summary>Adds an icon, and removes another one of the same name. Returns false when there is no room.</summary>
    public bool AddIconInstance(string iconName, BaseLobbyIcon? icon)
    {
        if (!Life.Alive(icon)) return false;
        if (GetIcon(iconName) == icon) return true;
        RemoveIcon(iconName);
        Gone(icon);     // The icon may already be placed under another name.
        ForgetDestroyed();
        if (PanelFor(icon.panel) is not { } panel || !panel.AddIcon(iconName, icon, IconsVisibility)) return false;
        _knownIcons[iconName] = panel;
        icon.OnButtonClicked += Clicked;
        icon.OnShow += Shown;
        icon.OnDestroyEvent += Gone;
        return true;
    }

    /// <summary>The icon that is placed under that name, or null.</summary>
    public BaseLobbyIcon? GetIcon(string iconName) => _knownIcons.GetValueOrDefault(iconName)?.GetIcon(iconName).Live();

    /// <summary>Removes an icon and frees its name and place. The icon is hidden, not destroyed.</summary>
    public BaseLobbyIcon? RemoveIcon(string eventName)
    {
        var icon = Forget(eventName);
        icon.Live()?.Hide();
        return icon;
    }

    /// <summary>Shows all icons that are not hidden, even while popups are open.</summary>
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
        // A popup that failed to open or was destroyed never reports that it has closed.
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

    /// <summary>Removes icons that were destroyed before they ever woke, as these could not report it.</summary>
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
