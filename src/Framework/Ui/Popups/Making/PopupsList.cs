namespace Spindrift.Framework;

/// <summary>The popups of the game by name. Each feature adds its own in <see cref="Feature.Declare"/>.</summary>
public sealed class PopupsList : SettingsAsset
{
    /// <param name="locker">A sign of being busy shows while it is made.</param>
    /// <param name="blackout">It is dark already while it is made.</param>
    public readonly record struct PopupShowParameters(bool locker, bool blackout);

    /// <param name="link">Without a bundle, its path is a name among the <see cref="Resources"/>.</param>
    public sealed record PopupLink(PathAndBundleNamePair link, PopupShowParameters showParameters);

    public List<PopupLink> popupsInfo = [];

    readonly PopupLink _emptyLink = new(new PathAndBundleNamePair(), default);

    public static PopupsList Current => Game.Shared<PopupsList>();

    /// <summary>Lists a popup under the name of its class: <c>PopupsList.Add&lt;GiftPopup&gt;(Bundled.Lobby)</c>.</summary>
    /// <param name="bundle">Null for one that is built in, and opens whatever has become of the bundles.</param>
    /// <param name="locker">For one whose pictures may take a while.</param>
    public static void Add<T>(string? bundle = null, bool locker = false) where T : Popup, new() =>
        Add(typeof(T).Name, static () => new T(), bundle, locker);

    /// <summary>For a class that serves several names.</summary>
    public static void Add(string name, Func<Popup> make, string? bundle = null, bool locker = false)
    {
        if (Current.IsPopupExist(name)) throw new InvalidOperationException($"Two popups are named \"{name}\"");
        var link = bundle is null ? new PathAndBundleNamePair(name, name, "") : Bundled.Add(bundle, name, Tree);
        if (bundle is null) Resources.Register(name, Tree);
        Current.popupsInfo.Add(new PopupLink(link, new PopupShowParameters(locker, blackout: true)));

        SceneObject Tree() => new(name, Box.Fill(), active: false) { make() };
    }

    /// <summary>Folders before the name do not count. An empty link for a name that is not listed.</summary>
    /// <param name="safe">That is no error.</param>
    public PopupLink GetInfoByName(string? name, bool safe = false)
    {
        var shortName = name?[(name.LastIndexOf('/') + 1)..];
        if (!string.IsNullOrEmpty(name) && popupsInfo.Find(info => info.link.shortName == shortName) is { } found) return found;
        if (!safe) DebugConsole.Log($"No this popup :: {name}", LogLevel.Exception);
        return _emptyLink;
    }

    public bool IsPopupExist(string? name) => !ReferenceEquals(GetInfoByName(name, safe: true), _emptyLink);
}
