namespace Spindrift.Framework;

/// <summary>Plays the build's start video to players who have neither watched it to the end nor won a level.</summary>
public sealed class StartVideoController : Component
{
    public const string PREFS_KEY = "START_VIDEO_SHOWN";

    public static class Events
    {
        public const string StartVideoShowStart = "StartVideoShowStart", StartVideoShowFinish = "StartVideoShowFinish";
    }

    /// <summary>True from the call until the video has ended or was found to be unnecessary.</summary>
    public bool IsPlaying { get; set; }

    public void ShowVideo() => Run(WaitAndShow(forced: false));

    public void ShowVideoForced() => Run(WaitAndShow(forced: true));

    IEnumerator WaitAndShow(bool forced)
    {
        IsPlaying = true;
        yield return null;
        AbstractUserProfileProvider? profile;
        while ((profile = D.I<IUserProfileController>()?.UserProfile) is not { ModelLoaded: true }) yield return null;
        var video = CustomBuildSettings.Instance.startVideo;
        if (video != "" && (forced || (Preferences.GetInt(PREFS_KEY) == 0 && profile.MaximalWonLevel < 1))) yield return Show(video);
        IsPlaying = false;
    }

    static IEnumerator Show(string video)
    {
        VideoPlayerController.Send(Events.StartVideoShowStart);
        DebugConsole.Log($"Playing start video: {video}");
        var player = Resolver.Need<VideoPlayerController>();
        player.Play(FileUtils.GetBundlePathToFile(video));
        while (player.IsVideoPlaying) yield return null;
        DebugConsole.Log("Playing start video finished");
        VideoPlayerController.Send(Events.StartVideoShowFinish);
        Preferences.Set(PREFS_KEY, 1);
        Preferences.Save();
    }
}
