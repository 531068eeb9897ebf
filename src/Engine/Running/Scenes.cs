namespace Spindrift.Engine;

/// <summary>
/// The scenes known by name, and the one that is active. Loading one destroys the old scene before the new one wakes,
/// except for objects that outlive scenes.
/// </summary>
public sealed class Scenes
{
    readonly Game _game;
    readonly Dictionary<string, Func<SceneObject>> _known = [];
    SceneLoad? _next;

    internal Scenes(Game game) => _game = game;

    /// <summary>Raised after the active scene has changed, with its name.</summary>
    public event Action<string>? ActiveChanged;

    public string Active { get; private set; } = "";

    /// <summary>The root of the active scene.</summary>
    public SceneObject? Root { get; private set; }

    public IEnumerable<string> Names => _known.Keys;

    /// <summary>Makes a scene loadable. The function returns a fresh tree each time.</summary>
    public void Register(string name, Func<SceneObject> build) => _known[name] = build;

    public bool Knows(string name) => _known.ContainsKey(name);

    /// <summary>
    /// Replaces the active scene at the end of this frame. A routine can wait for the result. A later call in the same frame
    /// takes the place of an earlier one, which then counts as done without having shown its scene.
    /// </summary>
    public SceneLoad Load(string name)
    {
        if (!_known.TryGetValue(name, out var build)) throw new ArgumentException($"No scene is named \"{name}\"", nameof(name));
        if (_next != null) _next.IsDone = true;
        return _next = new SceneLoad(name, build);
    }

    internal void Step()
    {
        if (_next is not { } load) return;
        _next = null;
        try
        {
            Show(load.Name, load.Build());
        }
        catch (Exception e)
        {
            Log.Exception(e);           // the old scene stays
        }
        load.IsDone = true;
    }

    void Show(string name, SceneObject root)
    {
        foreach (var old in _game.Root.Children.ToArray())
        {
            if (old.OutlivesScenes) continue;
            Rescue(old);
            _game.DestroyNow(old);
        }
        Active = name;
        Root = root;
        _game.Root.Add(root);
        Events.Tell(ActiveChanged, name);
    }

    /// <summary>Moves what outlives the old scene out of it.</summary>
    void Rescue(SceneObject leaving)
    {
        foreach (var o in leaving.Children.ToArray())
        {
            if (o.OutlivesScenes) o.SetParent(_game.Root);
            else Rescue(o);
        }
    }
}

/// <summary>A scene load under way.</summary>
public sealed class SceneLoad : WaitWhile
{
    internal readonly Func<SceneObject> Build;

    internal SceneLoad(string name, Func<SceneObject> build)
    {
        Name = name;
        Build = build;
    }

    public string Name { get; }

    public bool IsDone { get; internal set; }

    public float Progress => IsDone ? 1 : 0;

    public override bool KeepsWaiting => !IsDone;
}
