namespace Spindrift.Framework;

/// <summary>
/// A pool whose template is loaded from a bundle. Available objects are kept below this component. On devices with little memory it creates
/// nothing in advance, and is emptied at each scene change.
/// </summary>
public class ObjectPoolWrapper : Component, IObjectPool
{
    /// <summary>
    /// Parameter for the economy mode: the memory in megabytes up to which it applies, or "md" for devices with low-resolution pictures.
    /// </summary>
    public const string PARAMETERS_KEY = "economy";

    /// <summary>Link to a scene tree with a <see cref="PoolableScriptlet"/> on its root.</summary>
    public PathAndBundleNamePair pathToFirstObjectInstanceNamePair = new();

    public int startPoolSize;

    /// <summary>Bundles whose change to another variant empties the pool.</summary>
    public string[] reloadOnBundleSwap = [];

    public SceneObject? parentToInstantiate;

    SceneLoaderManager? _sceneLoader;
    IGameParameters? _gameParameters;
    CommonAssetBundleManager? _commonABManager;
    BaseObjectPool? _pool;
    PoolableScriptlet? _firstInstance;
    bool _economyMode = true;

    /// <summary>An object for inspection that is in no scene; null if the template cannot be loaded.</summary>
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
        made.Object.ActiveSelf = false;         // it wakes when it is first used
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
