namespace Spindrift.Framework;

/// <summary>The windows that are loaded from bundles. Each feature adds its own in <see cref="Feature.Declare"/>.</summary>
public static class WindowsList
{
    sealed class Shared : List<PathAndBundleNamePair>;

    public static IReadOnlyList<PathAndBundleNamePair> Links => Game.Shared<Shared>();

    /// <summary>Registers a window class for a link: <c>WindowsList.Add&lt;VipWindow&gt;(VipWindow.Link)</c>.</summary>
    public static void Add<T>(PathAndBundleNamePair link) where T : UIDisplayWindow, new() => Add(link, static () => new T());

    /// <summary>Registers a window for a link, for a class with several links.</summary>
    public static void Add(PathAndBundleNamePair link, Func<UIDisplayWindow> make)
    {
        var links = Game.Shared<Shared>();
        if (links.Exists(known => known.shortName == link.shortName))
            throw new InvalidOperationException($"Two windows are named \"{link.shortName}\"");
        links.Add(Bundled.Add(link, () => new SceneObject(link.shortName, Box.Fill(), active: false) { make() }));
    }

    /// <summary>
    /// Loads and builds a window at the scene's parent for windows. Returns null if it is not available. While loading, it counts as open
    /// and the back key is ignored.
    /// </summary>
    internal static IEnumerator Load(PathAndBundleNamePair link, BehaviourMenuWindows windows, int index, Action<UIDisplayWindow?> loaded)
    {
        var (witness, wait) = (new Witness(), new Loading());
        UIDisplayWindow? window = null;
        OpenPopups.Current.Expect(wait);
        BackKey.Add(wait);
        try
        {
            yield return witness.Follow(Make());
        }
        finally
        {
            OpenPopups.Current.StopExpecting(wait);
            BackKey.Remove(wait);
        }
        if (witness.Fault is { } fault) Log.Exception(fault, windows);
        loaded(window);

        IEnumerator Make()
        {
            yield return CommonAssetBundleManager.Instance?.LoadAssetFromBundleAsync(link);
            if ((witness.Last as SceneObject)?.Get<UIDisplayWindow>() is not { } made)
            {
                Log.Warning($"There is no window at {link}", windows);
                yield break;
            }
            (made.Object.Name, made.Object.ActiveSelf) = (link.shortName, false);
            made.Initialization(windows, index);
            (S.DI<IUIWindowParentProvider>()?.GetParent(typeof(UIDisplayWindow)) ?? windows.Object).Add(made.Object);
            window = made;
        }
    }

    sealed class Loading : IBackButtonReceiver
    {
        public bool BackButtonReceive() => true;
    }
}
