namespace Spindrift.Framework;

/// <summary>Plays films, including the one at the first start if the build has one.</summary>
public sealed class VideoFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
        [("film", static () => GalleryStage.Showing().With(GalleryStage.Does(static () => SampleFilm.Play(isHeldBack: false))))];

    public override void Install()
    {
        Services.Add(new VideoPlayerController());
        Services.Add(new StartVideoController());
        Services.Add(new VideoLoader());
    }

    public override void Complete()
    {
        if (CustomBuildSettings.Instance.startVideo != "") Resolver.Need<StartVideoController>().ShowVideo();
    }
}
