namespace Spindrift.Framework;

/// <summary>
/// Changes the main scene, one load at a time: closes the curtain, loads an empty scene in place of the old one, then the new scene.
/// Whatever fails, the load ends and input is unlocked; if no scene is left, the player returns to the previous one.
/// </summary>
public sealed class SceneLoaderManager : Component
{
    public const string LoadingStartedEvent = "SceneLoaderManager.SceneLoadingStarted", LoadedEvent = "SceneLoaderManager.SceneLoaded";

    const string Between = "Transitional";

    /// <summary>Loads a scene by name, unless a call specifies its own method.</summary>
    public Func<string, IEnumerator> DefaultLoader = static scene => Game.Current.Scenes.BundleOf(scene) is { } bundle
        ? CommonAssetBundleManager.LoadLevelAsync(bundle, scene)
        : SceneManagerExtended.LoadSceneAsync(scene);

    readonly HashSet<SceneType> _visited = [];
    SceneDescription _current = Describe(Game.Current.Scenes.Active);
    Curtain? _curtain;

    /// <summary>Raised with the name of the next scene.</summary>
    public event Action<string>? SceneLoadStart;

    /// <summary>Raised before and after the old scene is unloaded, with its name and that of the next one.</summary>
    public event Action<string, string>? TmpSceneLoadStart, TmpSceneLoaded;

    /// <summary>Raised when the new scene and everything it waits for are ready, but before loading has ended.</summary>
    public event Action? SceneReadyToShow;

    public event Action? SceneLoaded;

    /// <summary>Raised instead of <see cref="SceneLoaded"/> when a scene could not be loaded, with its name.</summary>
    public event Action<string>? SceneLoadFailed;

    public bool sceneLoading { get; private set; }

    public string currentSceneName => _current.Name;

    public SceneType ActiveSceneType => _current.Type;

    public bool IsSceneVisited(SceneType type) => _visited.Contains(type);

    /// <summary>Starts loading a scene. Returns false if another load is in progress.</summary>
    /// <param name="hint">Not used.</param>
    /// <param name="awaitable">Runs in the new scene, before the curtain opens.</param>
    public bool LoadScene(string name, int hint = 0, IEnumerator? awaitable = null, Func<string, IEnumerator>? factory = null)
    {
        if (sceneLoading)
        {
            var callers = DebugConsole.GetCallerChain(typeof(SceneLoaderManager));
            Log.Warning($"SceneLoaderManager: \"{name}\" is refused while another scene loads. Asked by {callers}");
            return false;
        }
        Run(Load(Describe(name), awaitable, factory ?? DefaultLoader, wayBack: _current));
        return true;
    }

    public bool ReloadScene(IEnumerator? awaitable = null) => LoadScene(_current.Scene, 0, awaitable);

    protected override void Wake()
    {
        if (ScenesContainer.Instance.GetSceneDescription(Between) is null)
            ScenesContainer.Instance.Add(new SceneDescription(Between, SceneType.Transitional), static () => new SceneObject(Between));
        _visited.Add(_current.Type);
    }

    static SceneDescription Describe(string name) =>
        ScenesContainer.Instance.GetSceneDescription(name) ?? new SceneDescription(name, SceneType.Unknown);

    IEnumerator Load(SceneDescription next, IEnumerator? awaitable, Func<string, IEnumerator> loader, SceneDescription? wayBack)
    {
        var before = _current;
        sceneLoading = true;
        Resolver.Find<IUILocker>()?.LockGui(isInvisibleLocker: true);
        var witness = new Witness();
        yield return witness.Follow(Change(before, next, awaitable, loader));
        Resolver.Find<IUILocker>()?.UnlockGui(isInvisibleLocker: true);
        sceneLoading = false;
        if (witness.Fault is not { } fault)
        {
            _curtain?.Open();
            Events.Tell(SceneLoaded);
            Notify(LoadedEvent, before, next);
            yield break;
        }
        Log.Exception(fault, this);
        Events.Tell(SceneLoadFailed, next.Name);
        if (sceneLoading) yield break;      // a listener has already started another load
        // The loading screen shows failures itself.
        if (wayBack is { Type: not SceneType.Preloader, Scene: not "" }) yield return Load(wayBack, null, DefaultLoader, wayBack: null);
        else _curtain?.Open();
    }

    IEnumerator Change(SceneDescription before, SceneDescription next, IEnumerator? awaitable, Func<string, IEnumerator> loader)
    {
        Events.Tell(SceneLoadStart, next.Name);
        Notify(LoadingStartedEvent, before, next);
        // The loading screen stays visible until the first scene is ready.
        if (before.Type != SceneType.Preloader) yield return (_curtain ??= Curtain.Hang(Object)).Close();
        Events.Each(TmpSceneLoadStart, listener => listener(before.Name, next.Name));
        if (before.Type != SceneType.Preloader)
        {
            yield return SceneManagerExtended.LoadSceneAsync(Between);
            _current = Describe(Between);
        }
        Events.Each(TmpSceneLoaded, listener => listener(before.Name, next.Name));

        // Set before the scene loads, since its components ask which scene is current.
        var leaving = _current;
        _current = next;
        try
        {
            yield return loader(next.Scene);
        }
        finally
        {
            if (Game.Scenes.Active != next.Scene) _current = leaving;
        }
        if (_current != next) throw new InvalidOperationException($"The scene \"{next.Scene}\" could not be made");
        _visited.Add(next.Type);
        if (awaitable != null)
        {
            // Lock again, as the old scene's lock is gone and the new scene would receive the back key before the curtain.
            Resolver.Find<IUILocker>()?.LockGui(isInvisibleLocker: true);
            yield return awaitable;
        }
        if (next.Type != SceneType.Unknown) SceneContext.SetActiveContext(next.Scene);
        Events.Tell(SceneReadyToShow);
    }

    void Notify(string eventId, SceneDescription before, SceneDescription next)
    {
        var args = new GameEventsArgs(this);
        args.SetArg(CommonEventsAndConstants.Categories.CATEGORY, CommonEventsAndConstants.Categories.SCENE);
        args.SetArg(CommonEventsAndConstants.Categories.SCENE, next.Name);
        args.SetArg(CommonEventsAndConstants.Args.SCENE_NAME, next.Name);
        args.SetArg("prevSceneName", before.Name);
        Resolver.Find<IGameEventObserverble>()?.Notify(eventId, args);
    }
}
