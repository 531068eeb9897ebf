namespace Spindrift.Framework;

/// <summary>The last loading stage: loads the first scene.</summary>
public sealed class SceneLoadingStage(string scene) : LoadingStage
{
    SceneLoaderManager? _scenes;

    /// <summary>Whether there is a window into which the scene can fit itself.</summary>
    public override bool CanStart => Game.Devices.Window.IsShown;

    public override void StartStage()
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
