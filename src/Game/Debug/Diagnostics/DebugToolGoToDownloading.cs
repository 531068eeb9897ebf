namespace Spindrift.DebugTools;

/// <summary>Shows the download screen for ten seconds, then returns to the lobby.</summary>
public sealed class DebugToolGoToDownloading : BaseDebugComponent
{
    const float Stay = 10;

    /// <summary>Runs on the runner that survives scene changes, since the panel is destroyed with this scene.</summary>
    public void ForcedGoToDownloading() => CoroutineRunner.ImmortalInstance?.Run(Visit());

    protected override SceneObject[] Layout() => [Does("Show for 10 seconds", ForcedGoToDownloading)];

    static IEnumerator Visit()
    {
        var (loader, scenes) = (Resolver.Need<SceneLoaderManager>(), ScenesContainer.Instance);

        // Adds a scene for downloads. The game has none, since it downloads behind its loading screen.
        if (scenes.GetSceneDescription(SceneType.Downloading) is null) scenes.Add(new("Downloading", SceneType.Downloading), Scene);
        if (!loader.LoadScene(scenes.GetSceneDescription(SceneType.Downloading)!.Scene)) yield break;
        while (loader.sceneLoading) yield return null;
        yield return Wait.RealSeconds(Stay);
        loader.LoadScene(scenes.GetSceneDescription(SceneType.Lobby)!.Scene);
    }

    static SceneObject Scene() => GalleryStage.Showing(DownloadingSceneView.Build(out var view)).With(GalleryStage.Does(view.Init));
}
