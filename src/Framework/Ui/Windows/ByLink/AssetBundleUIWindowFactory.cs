namespace Spindrift.Framework;

/// <summary>
/// The windows of one feature by their kinds, each loaded when it is first shown, and kept. The feature adds it to the scene, where the
/// <see cref="Resolver"/> finds it by its class: <c>new QuestsFactory { [QuestPopups.Main] = QuestsWindow.Link }</c>.
/// </summary>
public abstract class AssetBundleUIWindowFactory<TWindow> : Component, ISceneComponent where TWindow : struct, Enum
{
    /// <summary>Real seconds for which a routine waits for a window that does not come.</summary>
    const float Patience = 8;

    readonly Dictionary<TWindow, Kind> _items = [];

    public PathAndBundleNamePair this[TWindow type]
    {
        get => _items[type].Link;
        set => _items[type] = new Kind(value);
    }

    /// <summary>A kind that is not listed is ignored.</summary>
    /// <param name="setup">Gets the window once it has been told to show, or null when it cannot be had.</param>
    public void ShowWindow(TWindow type, Action<UIDisplayWindow?>? setup = null)
    {
        if (!_items.TryGetValue(type, out var item)) return;
        item.Setup += setup;
        if (IsOn && BehaviourMenuWindows.Current is { } windows)
            windows.ShowWindow(item.Index ??= windows.AddFactory((index, built) => Provide(item, windows, index, built)));
        else
            Answer(item);
    }

    /// <summary>For a routine: shows a window, and ends when that has closed or cannot be had.</summary>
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
