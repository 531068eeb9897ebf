namespace Spindrift.Engine;

/// <summary>Assets that the game has built in, by name without extension and by type. Code registers them; a missing one is null.</summary>
public static class Resources
{
    /// <summary>Registers an asset. It replaces one of the same name and type.</summary>
    public static void Register(string name, object asset) => Shelf.Put(name, new Entry(asset.GetType(), asset, null));

    /// <summary>Registers a function that makes the asset when it is first asked for. Scene trees are made afresh each time.</summary>
    public static void Register<T>(string name, Func<T> make) where T : class => Shelf.Put(name, new Entry(typeof(T), null, make));

    public static T? Load<T>(string name) where T : class => (T?)Load(name, typeof(T));

    public static object? Load(string name, Type type) => Shelf.Find(name, type)?.Get();

    /// <summary>Makes an asset on a worker thread. A routine can wait for it; it is done at once when there is nothing to make.</summary>
    public static ResourceLoad<T> LoadLater<T>(string name) where T : class
    {
        var entry = Shelf.Find(name, typeof(T));
        if (entry is null || entry.IsReady) return new ResourceLoad<T> { Asset = (T?)entry?.Get(), IsDone = true };
        var load = new ResourceLoad<T>();
        Game.Current.MainThread.Work(
            () =>
            {
                try
                {
                    return entry.Make();
                }
                catch (Exception e)
                {
                    Log.Exception(e);
                    return null;
                }
            },
            made =>
            {
                load.Asset = (T?)entry.Keep(made);
                load.IsDone = true;
            },
            isVital: false);
        return load;
    }

    static Store Shelf => Game.Shared<Store>();

    sealed class Store
    {
        readonly Dictionary<string, List<Entry>> _entries = [];

        public void Put(string name, Entry entry)
        {
            if (!_entries.TryGetValue(name, out var same)) _entries[name] = same = [];
            same.RemoveAll(e => e.Type == entry.Type);
            same.Add(entry);
        }

        public Entry? Find(string name, Type type)
        {
            if (!_entries.TryGetValue(name, out var entries)) return null;
            foreach (var entry in entries)
                if (type.IsAssignableFrom(entry.Type)) return entry;
            return null;
        }
    }

    sealed class Entry(Type type, object? asset, Func<object>? make)
    {
        public Type Type => type;

        public bool IsReady => Life.Alive(asset) || make is null || type == typeof(SceneObject);

        public object? Get() => Life.Alive(asset) ? asset : make is null ? null : Keep(make());

        public object Make() => make!();

        public object? Keep(object? made)
        {
            if (type == typeof(SceneObject)) return made;
            return Life.Alive(asset) ? asset : asset = made;
        }
    }
}

/// <summary>An asset that is being loaded. A routine can wait for it.</summary>
public sealed class ResourceLoad<T> : WaitWhile where T : class
{
    /// <summary>The loaded asset. Null until it is done, and afterwards if there is no such asset.</summary>
    public T? Asset { get; internal set; }

    /// <summary>Why there is no asset, where that can be told.</summary>
    public string? Fault { get; internal set; }

    public bool IsDone { get; internal set; }

    public override bool KeepsWaiting => !IsDone;
}
