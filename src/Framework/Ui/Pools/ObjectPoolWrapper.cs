using System.Collections;

namespace Spindrift.Framework;

/// <summary>
/// A pool of objects whose template lies in a bundle; they are parked below this component. On a small machine it runs in economy
/// mode: it makes nothing in advance, and empties itself at each scene load.
/// </summary>
public class ObjectPoolWrapper : Component, IObjectPool
{
    /// <summary>Economy mode for machines with up to so many megabytes, or, as "md", for those that get the plain pictures.</summary>
    public const string PARAMETERS_KEY = "economy";

    /// <summary>To a tree with a <see cref="PoolableScriptlet"/> at its top.</summary>
    public PathAndBundleNamePair pathToFirstObjectInstanceNamePair = new();

    public int startPoolSize;

    /// <summary>The pool is emptied when another variant takes the place of one of these bundles.</summary>
    public string[] reloadOnBundleSwap = [];

    public SceneObject? parentToInstantiate;

    SceneLoaderManager? _sceneLoader;
    IGameParameters? _gameParameters;
    CommonAssetBundleManager? _commonABManager;
    BaseObjectPool? _pool;
    PoolableScriptlet? _firstInstance;
    bool _economyMode = true;

    /// <summary>One such object to look at, which is in no scene; null when the template cannot be loaded.</summary>
    public SceneObject? Preview => MakeFirstInstance()?.Object;

    BaseObjectPool Pool => _pool ??= new BaseObjectPool(0, Make);

    public virtual T? getObject<T>() where T : class, IPoolableObject => Pool.getObject<T>();

    public virtual void Clear()
    {
        Pool.Clear();
        _firstInstance = null;
    }

    public virtual void SetPoolSize(int size) => Pool.SetPoolSize(size);

    public void SetParent(SceneObject? parent) => parentToInstantiate = parent;

    protected override void Wake() => _commonABManager = CommonAssetBundleManager.Instance;

    protected override void Start()
    {
        _sceneLoader = D.I<SceneLoaderManager>();
        _sceneLoader?.SceneLoadStart += OnSceneLoadStart;
        _commonABManager?.BundleSwapped += OnBundleSwapped;
        Run(WaitForParameters());
    }

    protected override void Destroyed()
    {
        _sceneLoader?.SceneLoadStart -= OnSceneLoadStart;
        _commonABManager?.BundleSwapped -= OnBundleSwapped;
        _gameParameters?.OnChanged -= UpdateParameters;
    }

    IEnumerator WaitForParameters()
    {
        while ((_gameParameters = D.I<IGameParameters>()) is not { IsLoaded: true }) yield return null;
        _gameParameters.OnChanged += UpdateParameters;
        UpdateParameters();
    }

    void UpdateParameters()
    {
        var economy = _gameParameters!.GetString(PARAMETERS_KEY, AssetBundleChooser.MD);
        if (int.TryParse(economy, out var megabytes)) _economyMode = megabytes >= Game.Devices.Machine.SystemMemoryMB;
        else if (economy == AssetBundleChooser.MD) _economyMode = _commonABManager?.ActiveVariant == AssetBundleChooser.MD;
        if (!_economyMode) SetPoolSize(startPoolSize);
    }

    void OnSceneLoadStart(string scene)
    {
        if (_economyMode) Clear();
    }

    void OnBundleSwapped(string bundle)
    {
        if (!Array.Exists(reloadOnBundleSwap, listed => Bundle.BaseName(listed) == Bundle.BaseName(bundle))) return;
        Clear();
        if (!_economyMode) MakeFirstInstance();
    }

    PoolableScriptlet? MakeFirstInstance() => _firstInstance = _firstInstance.Live() ?? LoadTemplate();

    PoolableScriptlet? Make()
    {
        if (IsDestroyed || LoadTemplate() is not { } made) return null;
        made.parentOnRelease = Object;
        made.Object.ActiveSelf = false;         // it wakes when it is first handed out
        (parentToInstantiate.Live() ?? Object).Add(made.Object);
        return made;
    }

    PoolableScriptlet? LoadTemplate()
    {
        var link = pathToFirstObjectInstanceNamePair;
        if (CommonAssetBundleManager.LoadAssetFromBundleStatic<SceneObject>(link) is not { } tree)
        {
            DebugConsole.Log($"Unable to load asset from {link}");
            return null;
        }
        var poolable = tree.Get<PoolableScriptlet>();
        if (poolable is null) Log.Error($"Unable to instantiate {link}", tree);
        return poolable;
    }
}
