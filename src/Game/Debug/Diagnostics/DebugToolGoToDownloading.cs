namespace Spindrift.DebugTools;

/// <summary>Shows the screen of a download for ten seconds, and goes back to the lobby.</summary>
public sealed class DebugToolGoToDownloading : BaseDebugComponent
{
    const float Stay = 10;

    /// <summary>On the runner that outlives scenes, since the panel goes with this one.</summary>
    public void ForcedGoToDownloading() => CoroutineRunner.ImmortalInstance?.Run(Visit());

    protected override SceneObject[] Layout() => [Does("Показать на 10 секунд", ForcedGoToDownloading)];

    static IEnumerator Visit()
    {
        var (loader, scenes) = (Resolver.Need<SceneLoaderManager>(), ScenesContainer.Instance);

        // The game downloads behind its loading screen, and has no scene for it.
        if (scenes.GetSceneDescription(SceneType.Downloading) is null) scenes.Add(new("Downloading", SceneType.Downloading), Scene);
        if (!loader.LoadScene(scenes.GetSceneDescription(SceneType.Downloading)!.Scene)) yield break;
        while (loader.sceneLoading) yield return null;
        yield return Wait.RealSeconds(Stay);
        loader.LoadScene(scenes.GetSceneDescription(SceneType.Lobby)!.Scene);
    }

    static SceneObject Scene() => GalleryStage.Showing(DownloadingSceneView.Build(out var view)).With(GalleryStage.Does(view.Init));
}
