namespace Spindrift.Framework;

/// <summary>The last loading stage: loads the first scene, once there is a window into which it can fit itself.</summary>
public sealed class SceneLoadingStage(string scene) : LoadingStage
{
    SceneLoaderManager? _scenes;

    public override void StartStage()
    {
        if (Game.Devices.Window.IsShown) Load();
        else Run(LoadLater());
    }

    IEnumerator LoadLater()
    {
        while (!Game.Devices.Window.IsShown) yield return null;
        Load();
    }

    void Load()
    {
        _scenes = Resolver.Need<SceneLoaderManager>();
        _scenes.SceneReadyToShow += Finish;
        _scenes.SceneLoadFailed += Fail;
        if (!_scenes.LoadScene(scene)) Fail(scene);
    }

    void Finish()
    {
        StopListening();
        OnStageFinished();
    }

    void Fail(string _)
    {
        StopListening();
        OnStageFailed();
    }

    void StopListening()
    {
        _scenes!.SceneReadyToShow -= Finish;
        _scenes.SceneLoadFailed -= Fail;
    }
}
