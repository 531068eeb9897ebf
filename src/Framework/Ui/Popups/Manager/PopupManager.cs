namespace Spindrift.Framework;

/// <summary>
/// The stack of popups, bottom first. Requests are processed in order. Whatever happens (the popup cannot be created, it throws, the scene
/// changes), the caller gets one result and input is unlocked.
/// </summary>
public sealed partial class PopupManager : Singleton<PopupManager>, IPopupManager, IUILocker, IPopupParentProvider
{
    public const string messagePopupBlueprintName = "MessagePopup";

    public AbstractPopupFactory _popupFactory = new AssetBundlePopupFactory();

    /// <summary>Real seconds for a popup to hide before the next one opens or the one below returns.</summary>
    public float popupReplaceDelay = 0.35f;

    readonly List<Stacked> _stack = [];
    readonly List<SceneObject> _parents = [];
    SceneLoaderManager? _scenes;

    public event Action<string>? OpenPopupStarted, OpenPopupFailed;

    public event Action<Popup>? setPopupEventHandler, PopupClosed, OpeningPopup;

    public event Action<Popup?>? ClosePopupStarted;

    public SceneObject? PopupParent => _parents.Count > 0 ? _parents[0] : null;

    public Popup? ActivePopup => _stack.Count > 0 ? _stack[^1].Popup : null;

    /// <summary>When the top popup was opened, in Unix seconds; 0 if there is none.</summary>
    public long ActivePopupOpenTime => _stack.Count > 0 ? _stack[^1].OpenTime : 0;

    public List<Popup> popupStack => _stack.ConvertAll(static stacked => stacked.Popup);

    public int popupCount => _stack.Count;

    public bool IsPopupOpening => _opening != null || _waiting.Count > 0;

    public bool IsPopupOpenedOrOpening => _stack.Count > 0 || IsPopupOpening;

    /// <summary>Whether a popup is open or being created.</summary>
    public bool IsPopupOpened(string name) => _opening?.Name == name || Named(name) != null;

    public bool IsPopupActive(string name) => name == (_opening?.Name ?? _stack.LastOrDefault()?.Name);

    public bool IsPopupExist(string popupBlueprintName) => _popupFactory.IsPopupExist(popupBlueprintName);

    /// <summary>Whether a popup can be created now, without a download.</summary>
    public bool CanPopupBeCreated(string popupBlueprintName) => _popupFactory.IsAbleToCreate(popupBlueprintName);

    public SceneObject? GetPopupParent(int layer = 0) => PopupParent;

    public void RegistratePopupParent(SceneObject parent)
    {
        if (!_parents.Contains(parent)) _parents.Add(parent);
    }

    public void UnregistratePopupParent(SceneObject parent)
    {
        if (_parents.Remove(parent) && _parents.Count == 0) UnlockGuiAll();
    }

    protected override void Wake()
    {
        base.Wake();
        foreach (var role in (Type[])[typeof(IUILocker), typeof(IPopupParentProvider), typeof(IPopupManager)])
            ComponentProvider.RegisterComponent(role, this);
        Component?[] parts = [_popupFactory, popupBlackoutProviderPlinthUI, plinthUIInvisibleGuiLockerProvider, plinthUIguiLockerProvider];
        foreach (var part in parts)
            if (part is { Object: null }) Object.Add(part);
        _scenes = Resolver.Find<SceneLoaderManager>();
        _scenes?.SceneLoadStart += OnSceneLoadStart;
        _scenes?.TmpSceneLoadStart += OnTmpSceneLoadStart;
        _scenes?.TmpSceneLoaded += OnTmpSceneLoaded;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        _scenes?.SceneLoadStart -= OnSceneLoadStart;
        _scenes?.TmpSceneLoadStart -= OnTmpSceneLoadStart;
        _scenes?.TmpSceneLoaded -= OnTmpSceneLoaded;
    }

    Stacked? Named(string name)
    {
        foreach (var stacked in _stack)
            if (stacked.Name == name) return stacked;
        return null;
    }

    sealed record Stacked(string Name, Popup Popup, long OpenTime);
}
