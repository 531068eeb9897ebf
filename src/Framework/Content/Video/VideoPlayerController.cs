/*
 * Play starts two routines, one that shows the film and one that reports the time. Finish is the
 * way out for every ending: the film's time is up, it is skipped, missing, replaced, or this
 * component is disabled. IsVideoPlaying guards it, so the clean-up and the end event happen once
 * for each Play.
 */
namespace Spindrift.Framework;

/// <summary>Plays one <see cref="Film"/> at a time. Each ends exactly once: finished, skipped, failed or replaced.</summary>
public sealed class VideoPlayerController : Component
{
    /// <summary>Seconds between two reports that the video is still playing.</summary>
    public const float VIDEO_TIMING_INTERVAL = 5;

    public static class Events
    {
        public const string PlayTime = "Video.Play.Time", CameraEnabled = "Video.Camera.Enabled";

        public static class PlayStart
        {
            public const string name = "Video.Play.Start";
        }

        public static class PlayEnd
        {
            public const string name = "Video.Play.End";
        }
    }

    FilmScreen? _screen;
    ISkipVideoButton? _shownSkip;

    public event Action? PlaybackFinished;

    /// <summary>True from <see cref="Play"/> on, even while the video waits.</summary>
    public bool IsVideoPlaying { get; private set; }

    /// <summary>
    /// A button registered by a scene comes first, even an inactive one. Null until a film has
    /// opened, if there is none.
    /// </summary>
    public ISkipVideoButton? SkipVideoButton => S.DI<ISkipVideoButton>(onlyActive: false) ?? _screen;

    /// <param name="waitBeforePlay">The prepared video waits for this. Only if it is given is the game's music muted during the
    /// video.</param>
    public void Play(string path, IAwaitable? waitBeforePlay = null)
    {
        while (IsVideoPlaying) Finish();
        // Set before the film is looked up, or Finish would return at its guard and a missing film
        // would send no end event.
        IsVideoPlaying = true;
        Send(Events.PlayStart.name);
        if (Film.Find(path) is not { } film)
        {
            Finish();
            return;
        }
        Run(SendTimingEvents());
        Run(Playback(film, waitBeforePlay));
    }

    public void SkipVideo() => Finish();

    public void Finish()
    {
        if (!IsVideoPlaying) return;
        // Cleared first, so that a call to Finish from anything below returns at once.
        IsVideoPlaying = false;
        StopRoutines();
        _screen?.Close();
        AudioManager.Instance?.MusicController.UnmuteTemporary(this);
        _shownSkip?.onCLick -= SkipVideo;
        // The button may belong to the film that Close has just destroyed, so it is hidden only if
        // it still lives.
        _shownSkip.Live()?.Hide();
        _shownSkip = null;
        Send(Events.PlayEnd.name);
        // Told last, when all state is cleared, because a handler may call Play. That is also why
        // Play ends videos in a loop.
        Engine.Events.Tell(PlaybackFinished);
    }

    protected override void Wake() => ComponentProvider.RegisterComponent(typeof(VideoPlayerController), this);

    protected override void Disable() => Finish();

    internal static void Send(string gameEvent) => D.I<IGameEventObserverble>()?.Notify(gameEvent);

    static IEnumerator SendTimingEvents()
    {
        // Runs until Finish stops the routines. A video that ends after 12 seconds, its wait
        // included, is reported at 5 and 10.
        while (true)
        {
            yield return Wait.RealSeconds(VIDEO_TIMING_INTERVAL);
            Send(Events.PlayTime);
        }
    }

    IEnumerator Playback(Film film, IAwaitable? wait)
    {
        var showing = new CoroutineWithData(this, Showing(film, wait));
        yield return showing.coroutine;
        // An exception from building, waiting or showing ends up here, so that Finish still runs.
        if (showing.ex != null) Log.Exception(showing.ex, this);
        Finish();
    }

    IEnumerator Showing(Film film, IAwaitable? wait)
    {
        yield return null;
        var prepared = film.Build();
        if (wait != null)
        {
            yield return wait.Do();
            AudioManager.Instance?.MusicController.MuteTemporary(this);
        }
        (_screen ??= FilmScreen.Hang(Object, SkipVideo)).Open(prepared, isMuted: D.I<GameSettings>() is { music: false });
        // Looked up after Open, when the fallback screen exists. It is kept because the property
        // may answer differently later, and Finish must unsubscribe from this same button.
        _shownSkip = SkipVideoButton;
        _shownSkip?.onCLick += SkipVideo;
        _shownSkip?.Show();
        Send(Events.CameraEnabled);
        yield return Wait.RealSeconds(film.Seconds);
    }
}
