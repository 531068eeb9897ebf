namespace Spindrift.Engine;

/// <summary>
/// The scenes by name, and the active one. Loading a scene destroys the old one before the new one
/// wakes, except for objects that outlive scenes.
/// </summary>
public sealed class Scenes
{
    readonly Game _game;
    readonly Dictionary<string, (Func<SceneObject> Build, string? Bundle)> _known = [];
    readonly Queue<SceneLoad> _waiting = [];
    Action? _registerMore;

    internal Scenes(Game game) => _game = game;

    /// <summary>Raised after the active scene has changed, with its name.</summary>
    public event Action<string>? ActiveChanged;

    public string Active { get; private set; } = "";

    /// <summary>The root of the active scene.</summary>
    public SceneObject? Root { get; private set; }

    /// <summary>The names of all scenes, in the order in which they were registered.</summary>
    public IEnumerable<string> Names => All.Keys;

    /// <summary>The scenes that need a bundle, with its name.</summary>
    public IEnumerable<(string Name, string Bundle)> Bundled =>
        _known.Where(static scene => scene.Value.Bundle != null).Select(static scene => (scene.Key, scene.Value.Bundle!));

    /// <summary>The known scenes, together with those whose registration was put off.</summary>
    Dictionary<string, (Func<SceneObject> Build, string? Bundle)> All
    {
        get
        {
            var register = _registerMore;
            _registerMore = null;
            register?.Invoke();
            return _known;
        }
    }

    /// <summary>Makes a scene loadable. The function returns a fresh tree each time.</summary>
    /// <param name="bundle">The bundle that must be open, in any variant, to load the scene; null for none.</param>
    public void Register(string name, Func<SceneObject> build, string? bundle = null) => _known[name] = (build, bundle);

    /// <summary>Puts off registering scenes, none of which needs a bundle, until one is asked for that is not known yet.</summary>
    public void RegisterLater(Action register) => _registerMore += register;

    /// <summary>The bundle that a scene needs, or null.</summary>
    public string? BundleOf(string name) => _known.GetValueOrDefault(name).Bundle;

    public bool Knows(string name) => _known.ContainsKey(name) || All.ContainsKey(name);

    /// <summary>
    /// Replaces the active scene at the end of this frame. A routine can wait for the result. A
    /// later call in the same frame replaces an earlier one, which then counts as done without
    /// having shown its scene. An additional scene joins the active one and is destroyed with it.
    /// </summary>
    public SceneLoad Load(string name, bool isAdditional = false)
    {
        if (!Knows(name)) throw new ArgumentException($"No scene is named \"{name}\"", nameof(name));
        var scene = _known[name];
        if (scene.Bundle != null && !Bundle.IsOpen(scene.Bundle))
            throw new InvalidOperationException($"The scene \"{name}\" needs the bundle \"{scene.Bundle}\", which is not open");
        while (!isAdditional && _waiting.TryDequeue(out var earlier)) earlier.IsDone = true;
        var load = new SceneLoad(name, scene.Build, isAdditional);
        _waiting.Enqueue(load);
        return load;
    }

    internal void Step()
    {
        for (var left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var load); left--)
        {
            try
            {
                if (load.IsAdditional) _game.Root.Add(load.Build());
                else Show(load.Name, load.Build());
            }
            catch (Exception e)
            {
                Log.Exception(e);           // the old scene stays
            }
            load.IsDone = true;
        }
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

    /// <summary>Moves objects that outlive scenes out of the old one.</summary>
    void Rescue(SceneObject leaving)
    {
        foreach (var o in leaving.Children.ToArray())
        {
            if (o.OutlivesScenes) o.SetParent(_game.Root);
            else Rescue(o);
        }
    }
}

/// <summary>A scene that is being loaded. A routine can wait for it.</summary>
public sealed class SceneLoad : WaitWhile
{
    internal readonly Func<SceneObject> Build;
    internal readonly bool IsAdditional;

    internal SceneLoad(string name, Func<SceneObject> build, bool isAdditional)
    {
        Name = name;
        Build = build;
        IsAdditional = isAdditional;
    }

    public string Name { get; }

    public bool IsDone { get; internal set; }

    public float Progress => IsDone ? 1 : 0;

    public override bool KeepsWaiting => !IsDone;
}
