/*
 * Registers the scene loader, adds the stage that carries out leftover start commands, and
 * supplies gallery views of the loading screen. Those views run a real LoaderView whose last stage
 * never finishes, so the screen stays where it can be looked at.
 */
namespace Spindrift.App;

/// <summary>Sets up the start with its loading screen, and later changes of scene.</summary>
sealed class LoadingFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("loading", static () => Stopped(cause: null)),
        ("loading-download", static () => Downloading(standsStill: false)),
        ("loading-stalled", static () => Downloading(standsStill: true)),
        ("loading-failed", static () => Stopped(LoadingStage.NoConnection)),
    ];

    public override void Preload() => Services.Add(new SceneLoaderManager());

    public override void AddTo(LoadingBlocks loading) => loading.Commands.Add(new StartCommandsLoadingStage());

    /// <summary>A start that stops in its fourth block.</summary>
    static SceneObject Stopped(string? cause)
    {
        // Three empty blocks lead to the one that holds the start up. Without a cause it waits for
        // good, otherwise it fails.
        var view = new LoaderView { Blocks = () => [[], [], [], [new Endless(cause)]] };
        var screen = LoadingScreen.Build(view);
        screen.OutlivesScenes = false;
        return screen;
    }

    static SceneObject Downloading(bool standsStill)
    {
        var screen = Stopped(cause: null);
        screen.Get<LoaderView>()!.Stages.Add(DownloadingSceneView.Build(out var view));
        view.OnInternet();
        view.UpdateProgressBar(2, 3, 0.7f);
        // The connection is lost only after the download has been seen running.
        if (standsStill) screen.Later(0.6f, view.OnNoInternet);
        return screen;
    }

    sealed class Endless(string? cause) : LoadingStage
    {
        public override float Progress => 0.6f;

        public override void StartStage()
        {
            // Waits so that the screen shows progress before the failure. With null, neither
            // success nor failure is ever reported.
            if (cause != null) Object.Later(0.6f, () => OnStageFailed(cause));
        }
    }
}
