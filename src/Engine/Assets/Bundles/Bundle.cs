namespace Spindrift.Engine;

/// <summary>
/// Assets in one file: pictures, records and raw bytes. Assets made by code are registered under the bundle's name in
/// the <see cref="Resources"/> or the <see cref="Engine.Scenes"/> instead, and are only available while the bundle is
/// open. Bundles whose names differ only behind the last dot are variants of each other and share that code.
/// </summary>
public sealed class Bundle : EngineObject
{
    sealed class Shared
    {
        public readonly List<string> Open = [];
    }

    readonly Dictionary<string, BundleEntry> _entries = [];
    readonly Dictionary<(string Path, bool IsRecord), object> _loaded = [];

    Bundle(string name, List<BundleEntry> entries)
    {
        Name = name;
        foreach (var entry in entries) _entries[entry.Path] = entry;
        Game.Shared<Shared>().Open.Add(BaseName(name));
    }

    public string Name { get; }

    /// <summary>Paths of the assets in its file.</summary>
    public IEnumerable<string> Paths => _entries.Keys;

    public IEnumerable<string> Scenes =>
        Game.Current.Scenes.Bundled.Where(scene => BaseName(scene.Bundle) == BaseName(Name)).Select(static scene => scene.Name);

    /// <summary>Opens a bundle. Returns null, and says why, when the file is missing, cut, altered or no bundle.</summary>
    public static Bundle? Open(string path, long offset, out string? fault) =>
        Read(path, offset, out fault) is { } file ? new Bundle(file.Name, file.Entries) : null;

    /// <summary>Opens a bundle, reading its file on a worker thread.</summary>
    public static ResourceLoad<Bundle> OpenLater(string path, long offset = 0)
    {
        var load = new ResourceLoad<Bundle>();
        Game.Current.MainThread.Work(() => (File: Read(path, offset, out var fault), Fault: fault), read =>
        {
            load.Fault = read.Fault;
            if (read.File is { } file) load.Asset = new Bundle(file.Name, file.Entries);
            load.IsDone = true;
        });
        return load;
    }

    /// <summary>A bundle without a file, whose assets are all made by code.</summary>
    public static Bundle WithoutFile(string name) => new(name, []);

    /// <summary>The name of a bundle without its variant.</summary>
    public static string BaseName(string name) => name.LastIndexOf('.') is >= 0 and var dot ? name[..dot] : name;

    /// <summary>Whether any variant of this bundle is open.</summary>
    public static bool IsOpen(string name) => Game.Shared<Shared>().Open.Contains(BaseName(name));

    /// <summary>Registers an asset made by code as part of a bundle. Scene trees are made afresh each time.</summary>
    public static void Register<T>(string bundle, string path, Func<T> make) where T : class =>
        Resources.Register(ShelfName(bundle, path), make);

    public T? Load<T>(string path) where T : class => Load(path, typeof(T)) as T;

    /// <summary>
    /// An asset by path and type; null when there is none or the bundle is closed. Without a type, a picture comes as a sprite.
    /// </summary>
    public object? Load(string path, Type? type = null)
    {
        type ??= typeof(object);
        if (IsDestroyed) return null;
        if (EntryOf(path, type) is not { } entry) return Resources.Load(ShelfName(Name, path), type);
        return Keep(entry, type, Loaded(entry, type) ?? Unpack(entry, type));
    }

    /// <summary>Loads an asset, unpacking it on a worker thread. It is done at once when there is nothing to unpack.</summary>
    public ResourceLoad<object> LoadLater(string path, Type? type = null)
    {
        type ??= typeof(object);
        if (EntryOf(path, type) is not { } entry || Loaded(entry, type) != null)
            return new ResourceLoad<object> { Asset = Load(path, type), IsDone = true };
        var load = new ResourceLoad<object>();
        Game.Current.MainThread.Work(() => Unpack(entry, type), asset =>
        {
            if (!IsDestroyed) load.Asset = Keep(entry, type, Loaded(entry, type) ?? asset);
            load.IsDone = true;
        });
        return load;
    }

    /// <param name="destroyLoaded">Whether pictures and settings loaded from its file are destroyed too. Scene trees never are.</param>
    public void Close(bool destroyLoaded)
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        Game.Shared<Shared>().Open.Remove(BaseName(Name));
        foreach (var asset in destroyLoaded ? _loaded.Values.OfType<EngineObject>() : [])
        {
            asset.IsDestroyed = true;
            if (asset is Sprite { Texture: { } texture }) texture.IsDestroyed = true;
        }
        _loaded.Clear();
        _entries.Clear();
    }

    public override string ToString() => Name;

    static string ShelfName(string bundle, string path) => $"{BaseName(bundle)}:{path}";

    static (string, bool) KeyOf(BundleEntry entry, Type type) => (entry.Path, type.Name == entry.TypeName);

    BundleEntry? EntryOf(string path, Type type) => _entries.GetValueOrDefault(path) is { } entry && entry.Gives(type) ? entry : null;

    object? Loaded(BundleEntry entry, Type type) => _loaded.GetValueOrDefault(KeyOf(entry, type)).Live();

    object? Keep(BundleEntry entry, Type type, object? asset)
    {
        if (asset != null) _loaded[KeyOf(entry, type)] = asset;
        return asset is Sprite sprite && type == typeof(Texture) ? sprite.Texture : asset;
    }

    object? Unpack(BundleEntry entry, Type type)
    {
        try
        {
            return entry.Unpack(type);
        }
        catch (Exception e)
        {
            Log.Error($"{entry.Path} of the bundle {Name} cannot be read: {e.Message}");
            return null;
        }
    }

    static (string Name, List<BundleEntry> Entries)? Read(string path, long offset, out string? fault)
    {
        fault = null;
        try
        {
            return BundleFile.Read(path, offset);
        }
        catch (Exception e)
        {
            fault = $"The bundle {path} cannot be opened: {e.Message}";
            return null;
        }
    }
}
