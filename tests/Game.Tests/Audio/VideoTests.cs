/*
 * Checks how films are played over the game: which events they report, what happens to time and
 * music meanwhile, and that playback finishes exactly once however it ends. The constructor
 * registers an eleven-second film with a sound track of its own. Begin starts the app, subscribes
 * this object to the game events and counts the finishes. The class is also the awaitable that
 * holds a film back until _isHeldBack is cleared.
 */
using Spindrift.App;
using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class VideoTests : IDisposable, IGameEventObserver, IAwaitable
{
    /// <summary>
    /// Camera.Enabled makes the difference between a film that was only asked for and one that came
    /// onto the screen.
    /// </summary>
    const string Started = "Play.Start", Shown = "Play.Start Camera.Enabled";

    readonly TestGame _game = TestGame.Start();
    readonly List<string> _events = [];
    readonly SoundSource _soundTrack = new();
    bool _isHeldBack = true;
    int _finished;

    public VideoTests() => Film.Add("intro.mp4", new Film(11, () => new SceneObject("Intro") { _soundTrack }));

    static VideoPlayerController Player => Resolver.Need<VideoPlayerController>();

    static bool IsMusicMuted => AudioManager.Instance!.MusicController.mute;

    string Events => string.Join(' ', _events);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_film_holds_the_game_still_and_reports_until_its_end()
    {
        Begin();
        // The folder is not part of the registered name, so the film has to be found by its file
        // name.
        Player.Play("anywhere/intro.mp4");
        _game.Play(10.5f);
        // The film runs on although the time scale is 0, so it cannot be timed by scaled game
        // time.
        Assert.Equal((0, false, false, 0), (Time.Scale, IsMusicMuted, _soundTrack.IsMuted, _finished));
        _game.Play(10);
        Assert.Equal($"{Shown} Play.Time Play.Time Play.End", Events);
        Assert.Equal((1, 1, true), (Time.Scale, _finished, _soundTrack.IsDestroyed));
    }

    [Fact]
    public void One_that_was_held_back_silences_the_music_until_it_is_skipped()
    {
        Begin();
        Player.Play("intro.mp4", this);
        _game.Play(1);
        // While the film is held back it already counts as playing, but the music goes on until
        // there is something to see.
        Assert.Equal((Started, true, false), (Events, Player.IsVideoPlaying, IsMusicMuted));
        _isHeldBack = false;
        _game.Play(1);
        Assert.True(IsMusicMuted);
        var skip = Find.All<PushButton>().Find(static button => button.Text == "Skip")!;
        skip.Click();
        // The second click must not finish the film again. Nor must its natural end, which the 12
        // seconds that follow would reach.
        skip.Click();
        _game.Play(12);
        Assert.Equal(($"{Shown} Play.End", 1, false, false), (Events, _finished, IsMusicMuted, skip.IsOn));
    }

    [Fact]
    public void Its_own_sound_obeys_the_switch_of_the_music()
    {
        Begin();
        Resolver.Need<GameSettings>().music = false;
        Player.Play("intro.mp4");
        _game.Play(1);
        Assert.True(_soundTrack.IsMuted);
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("broken")]
    [InlineData("skipped")]
    public void One_that_never_shows_finishes_all_the_same(string how)
    {
        Begin();
        // Registered without an ending but asked for as broken.mp4. The expected "Torn" shows that
        // it is found all the same.
        Film.Add("broken", new Film(1, static () => throw new InvalidOperationException("Torn")));
        if (how == "broken") _game.Expect("Torn", times: 1);
        Player.Play(how == "skipped" ? "intro.mp4" : $"{how}.mp4", this);
        _game.Play(1);
        // Skipped while still held back. The hold is released afterwards to show that the film
        // does not start late.
        if (how == "skipped") Player.SkipVideo();
        _isHeldBack = false;
        _game.Play(12);
        Assert.Equal(($"{Started} Play.End", 1, false), (Events, _finished, Player.IsVideoPlaying));
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(1, 0, false)]
    [InlineData(0, 1, false)]
    public void The_start_video_is_for_those_who_are_new_and_counts_once_it_has_ended(int seen, int levelsWon, bool isShown)
    {
        CustomBuildSettings.Instance.startVideo = "intro.mp4";
        Preferences.Set(StartVideoController.PREFS_KEY, seen);
        // The won level is set while the app loads, before the lobby decides about the video. One
        // earlier viewing or one won level is enough to suppress it.
        Begin(() => Resolver.Need<IUserProfileController>().UserProfile.MaximalWonLevel = levelsWon);
        _game.Play(5);
        var start = Resolver.Need<StartVideoController>();
        Assert.Equal((isShown, isShown), (start.IsPlaying, Player.IsVideoPlaying));
        // Five seconds into the film the preference is unchanged, so a player who quits halfway
        // will see it again.
        Assert.Equal(seen, Preferences.GetInt(StartVideoController.PREFS_KEY));
        if (!isShown) start.ShowVideoForced();
        _game.Play(12);
        // The preference ends at 1 even where it began at 1, so it is a mark and not a count of
        // viewings.
        Assert.Equal((false, 1, 1), (start.IsPlaying, _finished, Preferences.GetInt(StartVideoController.PREFS_KEY)));
    }

    void IGameEventObserver.OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        // Splits at the first dot only: "Video.Camera.Enabled" is kept as "Camera.Enabled". Events
        // with another first part, or without a dot, are dropped.
        if (eventId.Split('.', 2) is ["Video", var rest]) _events.Add(rest);
    }

    IEnumerator IAwaitable.Do()
    {
        while (_isHeldBack) yield return null;
    }

    void Begin(Action? loaded = null)
    {
        // A load is required before the player can be resolved. Finishes are counted from here on,
        // so one during the load would be missed.
        Assert.True(new SpindriftApp { Scene = LobbyContext.Name, Loaded = loaded }.BeginAndLoad());
        Resolver.Need<IGameEventObserverble>().Subscribe(this);
        Player.PlaybackFinished += () => _finished++;
    }
}
