namespace Spindrift.DebugTools;

/// <summary>Base of tools that work only in the scene where they were created, and hide their window in all others.</summary>
public abstract class DebugSceneDependedTool : BaseDebugComponent
{
    SceneLoaderManager? _scenes;
    DraggableRectTransform? _wrapper;
    string _initSceneName = "";

    bool IsAtHome => _scenes!.currentSceneName == _initSceneName;

    /// <summary>Runs at the start and whenever the tool's scene has been loaded again.</summary>
    protected abstract IEnumerator LoadingCoroutine();

    /// <summary>Called before the tool's scene is unloaded.</summary>
    protected abstract void TurnOff();

    protected override void Init()
    {
        _scenes = Resolver.Need<SceneLoaderManager>();
        _initSceneName = _scenes.currentSceneName;
        _scenes.SceneReadyToShow += ActiveSceneChanged;
        _scenes.TmpSceneLoadStart += OnUnloadScene;
        Load();
    }

    protected override void Destroyed()
    {
        _scenes?.SceneReadyToShow -= ActiveSceneChanged;
        _scenes?.TmpSceneLoadStart -= OnUnloadScene;
    }

    void Load() => CoroutineRunner.Instance?.Run(LoadingCoroutine());

    void ActiveSceneChanged()
    {
        (_wrapper ??= Object.GetAbove<DraggableRectTransform>())?.Object.ActiveSelf = IsAtHome;
        if (IsAtHome) Load();
    }

    void OnUnloadScene(string from, string to)
    {
        if (IsAtHome) TurnOff();
    }
}
