namespace Spindrift.DebugTools;

/// <summary>A tool that works only in the scene in which it was made, and hides its window in all others.</summary>
public abstract class DebugSceneDependedTool : BaseDebugComponent
{
    SceneLoaderManager? _scenes;
    DraggableRectTransform? _wrapper;
    string _initSceneName = "";

    bool IsAtHome => _scenes!.currentSceneName == _initSceneName;

    /// <summary>Runs at the beginning, and whenever its scene has come back.</summary>
    protected abstract IEnumerator LoadingCoroutine();

    /// <summary>Its scene is about to go.</summary>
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
