/*
 * Keeps one Item per short name and gives each a factory in BehaviourMenuWindows. Show asks for
 * the window by the item's Id, which runs that factory and starts Load; both coroutines then watch
 * item.Showing. Closing the window clears that field, which ends the wait in Show and lets Load
 * destroy the window. A link must be registered before it is shown, so the overloads that take a
 * link register unknown ones first.
 */
namespace Spindrift.Framework;

/// <summary>The scene's windows that are shown by link. They are loaded on request, and destroyed after closing.</summary>
public sealed class WindowsManager : Component, IWindowsManager
{
    public required BehaviourMenuWindows windows;

    /// <summary>Windows that are available by short name from the start.</summary>
    public IReadOnlyList<PathAndBundleNamePair> knownPopups = [];

    readonly Dictionary<string, Item> _knownLinks = [];

    public bool Knows(string shortName) => _knownLinks.ContainsKey(shortName);

    public void RegisterLink(PathAndBundleNamePair link)
    {
        // Registering a known name again replaces its item, and with it the record of an open
        // window. The methods that show by link therefore check Knows first.
        var item = _knownLinks[link.shortName] = new Item(link);
        item.Id = windows.AddFactory((_, built) =>
        {
            // Showing is assigned while the arguments are evaluated, before Load takes its first
            // step. A second request during loading or while open finds it set and starts nothing.
            if (item.Showing is null) Run(Load(item, item.Showing = new Showing(), built));
        });
    }

    public IEnumerator ShowWindowAsync(PathAndBundleNamePair link)
    {
        if (!Knows(link.shortName)) RegisterLink(link);
        return ShowWindow(link.shortName);
    }

    public void ShowWindow(PathAndBundleNamePair link) => Run(ShowWindowAsync(link));

    public void ShowWindow<T>(PathAndBundleNamePair link, Action<T> fill) where T : UIDisplayWindow
    {
        if (!Knows(link.shortName)) RegisterLink(link);
        var item = _knownLinks[link.shortName];
        // A window that is still loading, closing or absent can't be filled yet, so the request is
        // stored for Load to take. Assignment rather than += makes the last request win.
        if (item.Showing?.Window is T { IsHiding: false } open) fill(open);
        else item.Request = window => fill((T)window);
        ShowWindow(link);
    }

    public IEnumerator ShowWindow(string shortName) => Show(shortName, done: null);

    /// <param name="done">Called with whether there was a window.</param>
    internal IEnumerator Show(string shortName, Action<bool>? done)
    {
        Showing? showing = null;
        try
        {
            if (!_knownLinks.TryGetValue(shortName, out var item)) yield break;
            // Wait for a window that is closing, then show a new one.
            while (item.Showing is { Window.IsHiding: true }) yield return null;
            if (IsOn) windows.ShowWindow(item.Id);
            // The factory has already set this if it started a load. With no showing, for instance
            // because the component is off, the loop below is skipped and the result is false.
            showing = item.Showing;
            while (showing != null && item.Showing == showing) yield return null;
        }
        finally
        {
            // Also reached for an unknown name, with false. Window keeps its reference after
            // closing, so a completed showing gives true.
            if (!Game.IsQuitting) done?.Invoke(showing?.Window != null);
        }
    }

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(IWindowsManager), this);
        foreach (var link in knownPopups) RegisterLink(link);
        if (PopupManager.HasInstance) Services.Add<IPopupManager>(new UIDisplayWindowPopupManager(this, PopupManager.Instance!));
    }

    IEnumerator Load(Item item, Showing showing, Action<UIDisplayWindow?> built)
    {
        try
        {
            yield return WindowsList.Load(item.Reference, windows, item.Id, loaded => showing.Window = loaded);
            // Subscribed before built is called, so that even a window that closes while opening
            // ends its showing.
            showing.Window?.OnWindowClosedAction += End;
            (var request, item.Request) = (item.Request, null);
            // The request was cleared above even if loading failed, so it can't fill a later
            // window. It runs before built, so the content is set before the window opens.
            if (showing.Window != null) request?.Invoke(showing.Window);
            // A null window is ignored by the receiver; the loop below then ends at once and Show
            // reports false.
            built(showing.Window);
            while (item.Showing == showing && Life.Alive(showing.Window)) yield return null;
        }
        finally
        {
            End();
            // Destruction waits for this coroutine instead of happening in End, because End runs
            // inside the window's Close, which still uses its object after raising the event.
            showing.Window.Live()?.Object.Destroy();
        }

        void End()
        {
            // If the window closes and is requested again before Load resumes, item.Showing is
            // already a newer object, and the second call of End must leave it alone.
            if (item.Showing == showing) item.Showing = null;
        }
    }

    sealed class Item(PathAndBundleNamePair reference)
    {
        internal readonly PathAndBundleNamePair Reference = reference;
        internal int Id;

        /// <summary>Fills the next window that is loaded.</summary>
        internal Action<UIDisplayWindow>? Request;

        /// <summary>Set while the window loads or is open.</summary>
        internal Showing? Showing;
    }

    /// <summary>
    /// Created anew for each load, so comparing references tells one showing of a link from the
    /// next.
    /// </summary>
    sealed class Showing
    {
        internal UIDisplayWindow? Window;
    }
}
