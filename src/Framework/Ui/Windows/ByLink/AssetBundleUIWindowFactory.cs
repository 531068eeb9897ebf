namespace Spindrift.Framework;

/// <summary>
/// Shows the windows of one feature, each loaded when first shown, and kept. The feature adds a subclass to the scene, where the
/// <see cref="Resolver"/> finds it by its class: <c>new QuestsFactory { [QuestPopups.Main] = QuestsWindow.Link }</c>.
/// </summary>
public abstract class AssetBundleUIWindowFactory<TWindow> : Component, ISceneComponent where TWindow : struct, Enum
{
    /// <summary>Real seconds that a coroutine waits for a window to open.</summary>
    const float Patience = 8;

    readonly Dictionary<TWindow, Kind> _items = [];

    public PathAndBundleNamePair this[TWindow type]
    {
        get => _items[type].Link;
        set => _items[type] = new Kind(value);
    }

    /// <summary>Shows a window. Ignored if the type is not registered.</summary>
    /// <param name="setup">Called with the window when it starts to open, or with null if it is not available.</param>
    public void ShowWindow(TWindow type, Action<UIDisplayWindow?>? setup = null)
    {
        if (!_items.TryGetValue(type, out var item)) return;
        item.Setup += setup;
        if (IsOn && BehaviourMenuWindows.Current is { } windows)
            windows.ShowWindow(item.Index ??= windows.AddFactory((index, built) => Provide(item, windows, index, built)));
        else
            Answer(item);
    }

    /// <summary>Shows a window and waits until it has closed or turned out to be unavailable.</summary>
    public IEnumerator ShowAndWait(TWindow type, Action<UIDisplayWindow>? setup = null)
    {
        var (isAnswered, until) = (false, Time.Real + Patience);
        UIDisplayWindow? window = null;
        ShowWindow(type, shown =>
        {
            (window, isAnswered) = (shown, true);
            if (shown != null) setup?.Invoke(shown);
        });
        while (isAnswered ? window is { isVisible: true } : Time.Real < until) yield return null;
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(GetType(), this);

    void Provide(Kind item, BehaviourMenuWindows windows, int index, Action<UIDisplayWindow?> built)
    {
        if (!item.IsLoading) Run(Show());

        IEnumerator Show()
        {
            item.IsLoading = true;
            try
            {
                if (!Life.Alive(item.Window)) yield return WindowsList.Load(item.Link, windows, index, loaded => item.Window = loaded);
                built(item.Window);
            }
            finally
            {
                item.IsLoading = false;
                if (!Game.IsQuitting) Answer(item);
            }
        }
    }

    static void Answer(Kind item)
    {
        (var setup, item.Setup) = (item.Setup, null);
        Events.Tell(setup, item.Window.Live());
    }

    sealed class Kind(PathAndBundleNamePair link)
    {
        internal readonly PathAndBundleNamePair Link = link;
        internal int? Index;
        internal UIDisplayWindow? Window;
        internal Action<UIDisplayWindow?>? Setup;
        internal bool IsLoading;
    }
}
