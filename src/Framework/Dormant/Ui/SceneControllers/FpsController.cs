namespace Spindrift.Dormant;

/// <summary>Sets the frame rate by the kind of scene, after each load. It outlives scenes.</summary>
public sealed class FpsController : Component
{
    /// <summary>Where no entry fits.</summary>
    public int ApplicationFrameRate = 60;

    /// <summary>The first that fits counts.</summary>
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
