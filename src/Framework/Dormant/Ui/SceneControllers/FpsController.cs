namespace Spindrift.Dormant;

/// <summary>Sets the frame rate for the type of scene after each load. It survives scene changes.</summary>
public sealed class FpsController : Component
{
    /// <summary>The frame rate if no entry of the settings applies.</summary>
    public int ApplicationFrameRate = 60;

    /// <summary>Frame rates by type of scene. The first matching entry counts.</summary>
    public TargetFpsSettings[] settings = [];

    SceneLoaderManager? _sceneLoaderManager;

    public void OnSceneLoaded()
    {
        var (scene, platform) = (_sceneLoaderManager?.ActiveSceneType, Game.Devices.Machine.Platform);
        var entry = Array.Find(settings, entry => entry.sceneType == scene && (entry.anyPlatform || entry.platform == platform));
        Time.TargetFrameRate = entry?.targetFps ?? ApplicationFrameRate;
    }

    protected override void Wake()
    {
        Object.OutlivesScenes = true;
        Run(Initialize());
    }

    protected override void Destroyed() => _sceneLoaderManager?.SceneLoaded -= OnSceneLoaded;

    IEnumerator Initialize()
    {
        while ((_sceneLoaderManager = D.I<SceneLoaderManager>()) is null) yield return null;
        _sceneLoaderManager.SceneLoaded += OnSceneLoaded;
        OnSceneLoaded();
    }
}

public sealed class TargetFpsSettings
{
    public SceneType sceneType;
    public RuntimePlatform platform;
    public bool anyPlatform;
    public int targetFps;
}
