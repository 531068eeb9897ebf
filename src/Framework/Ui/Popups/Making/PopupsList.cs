namespace Spindrift.Framework;

/// <summary>The game's popups by name. Each feature adds its own in <see cref="Feature.Declare"/>.</summary>
public sealed class PopupsList : SettingsAsset
{
    /// <param name="locker">Whether to show a busy indicator while the popup is created.</param>
    /// <param name="blackout">Whether to darken the background while the popup is created.</param>
    public readonly record struct PopupShowParameters(bool locker, bool blackout);

    /// <param name="link">Link to the popup. Without a bundle, its path is a name in the <see cref="Resources"/>.</param>
    public sealed record PopupLink(PathAndBundleNamePair link, PopupShowParameters showParameters);

    public List<PopupLink> popupsInfo = [];

    readonly PopupLink _emptyLink = new(new PathAndBundleNamePair(), default);

    public static PopupsList Current => Game.Shared<PopupsList>();

    /// <summary>Adds a popup under its class name: <c>PopupsList.Add&lt;GiftPopup&gt;(Bundled.Lobby)</c>.</summary>
    /// <param name="bundle">The popup's bundle; null for a built-in popup, which opens even if bundles are missing.</param>
    /// <param name="locker">Whether to show a busy indicator while the popup is created, for those whose pictures load slowly.</param>
    public static void Add<T>(string? bundle = null, bool locker = false) where T : Popup, new() =>
        Add(typeof(T).Name, static () => new T(), bundle, locker);

    /// <summary>Adds a popup under a given name, for a class with several names.</summary>
    public static void Add(string name, Func<Popup> make, string? bundle = null, bool locker = false)
    {
        if (Current.IsPopupExist(name)) throw new InvalidOperationException($"Two popups are named \"{name}\"");
        var link = bundle is null ? new PathAndBundleNamePair(name, name, "") : Bundled.Add(bundle, name, Tree);
        if (bundle is null) Resources.Register(name, Tree);
        Current.popupsInfo.Add(new PopupLink(link, new PopupShowParameters(locker, blackout: true)));

        SceneObject Tree() => new(name, Box.Fill(), active: false) { make() };
    }

    /// <summary>Finds a popup by name, ignoring folders in front of it. Returns an empty link for an unknown name.</summary>
    /// <param name="safe">Whether an unknown name is not an error.</param>
    public PopupLink GetInfoByName(string? name, bool safe = false)
    {
        var shortName = name?[(name.LastIndexOf('/') + 1)..];
        if (!string.IsNullOrEmpty(name) && popupsInfo.Find(info => info.link.shortName == shortName) is { } found) return found;
        if (!safe) DebugConsole.Log($"No this popup :: {name}", LogLevel.Exception);
        return _emptyLink;
    }

    public bool IsPopupExist(string? name) => !ReferenceEquals(GetInfoByName(name, safe: true), _emptyLink);
}
