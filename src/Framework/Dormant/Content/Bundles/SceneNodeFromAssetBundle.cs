using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>A component of a tree in a bundle that wants to hear when it has been put into the scene.</summary>
public interface ISceneNodeFromAssetBundle
{
    void Init();
}

/// <summary>Puts a tree out of a bundle into the scene, once.</summary>
public sealed class SceneNodeFromAssetBundle : Component
{
    public PathAndBundleNamePair path = new();

    /// <summary>When it loads by itself; the first of these that is set counts.</summary>
    public bool loadAtStart, loadAtStartAsync, loadAtSceneChange;

    /// <summary>The tree loses its own place, turn and scale.</summary>
    public bool spawnAtZero = true;

    /// <summary>Null: its own object.</summary>
    public SceneObject? parent;

    Routine? _loading;

    /// <summary>After every load, with null while there is no tree.</summary>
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
