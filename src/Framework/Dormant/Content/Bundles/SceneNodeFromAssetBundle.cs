using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Implemented by components of a bundled scene tree that need to know when it has been added to the scene.</summary>
public interface ISceneNodeFromAssetBundle
{
    void Init();
}

/// <summary>Adds a scene tree from a bundle to the scene, once.</summary>
public sealed class SceneNodeFromAssetBundle : Component
{
    public PathAndBundleNamePair path = new();

    /// <summary>When to load automatically; only the first of these that is set has an effect.</summary>
    public bool loadAtStart, loadAtStartAsync, loadAtSceneChange;

    /// <summary>Whether to reset the tree's position, rotation and scale.</summary>
    public bool spawnAtZero = true;

    /// <summary>The parent of the tree; null for the component's own object.</summary>
    public SceneObject? parent;

    Routine? _loading;

    /// <summary>Raised after every attempt to load; null if there is no tree.</summary>
    public event Action<SceneObject?>? SceneNodeLoaded;

    public SceneObject? SpawnedObject { get; private set; }

    public void Load() => OnObjectLoaded(
        string.IsNullOrEmpty(path.assetBundleName) ? null : CommonAssetBundleManager.LoadAssetFromBundleStatic<SceneObject>(path));

    public void LoadAsync()
    {
        if (_loading is not { IsDone: false }) _loading = Run(AsyncLoadingCoroutine());
    }

    public IEnumerator AsyncLoadingCoroutine()
    {
        var about = $"SceneNodeFromAssetBundle::AsyncLoadingCorouitine {path.assetBundleName} {path.fullPath}";
        DebugConsole.Log(about);
        if (CommonAssetBundleManager.Instance is not { } manager) yield break;
        while (!manager.Initialized) yield return null;
        DebugConsole.Log($"{about} waited");
        var load = new CoroutineWithData(this, manager.LoadAssetFromBundleAsync(path));
        yield return load.coroutine;
        if (load.ex != null) Log.Exception(load.ex, this);
        DebugConsole.Log($"{about} result = {load.result as SceneObject}");
        OnObjectLoaded(load.result as SceneObject);
    }

    protected override void Start()
    {
        if (loadAtStart) Load();
        else if (loadAtStartAsync) LoadAsync();
        else if (loadAtSceneChange) Game.Scenes.ActiveChanged += OnSceneChanged;
    }

    protected override void Destroyed() => Game.Current.Scenes.ActiveChanged -= OnSceneChanged;

    void OnSceneChanged(string scene)
    {
        Game.Scenes.ActiveChanged -= OnSceneChanged;
        LoadAsync();
    }

    void OnObjectLoaded(SceneObject? tree)
    {
        if (tree != null && !Life.Alive(SpawnedObject))
        {
            if (spawnAtZero) (tree.Position, tree.Rotation, tree.Scale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
            (parent.Live() ?? Object).Add(SpawnedObject = tree);
            tree.Get<ISceneNodeFromAssetBundle>()?.Init();
        }
        Events.Tell(SceneNodeLoaded, SpawnedObject);
    }
}
