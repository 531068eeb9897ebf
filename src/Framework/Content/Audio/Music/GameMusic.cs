namespace Spindrift.Framework;

/// <summary>
/// The game's own music tracks. Their playlist survives scene changes, so that one track can fade into the other across them.
/// </summary>
public static class GameMusic
{
    public const string Playlist = "Game";

    /// <summary>Numbers of the tracks for <see cref="IAudioSystem.PlayMusic"/>.</summary>
    public const int Lobby = 0, Run = 1;

    static readonly (string Name, Func<Clip> Compose)[] s_tracks = [("Lobby", Music.PlayLobby), ("Run", Music.PlayRun)];

    /// <summary>The name of a track; null for an unknown number.</summary>
    public static string? NameOf(int track) => s_tracks.ElementAtOrDefault(track).Name;

    /// <summary>A component that requests a track when its scene starts.</summary>
    public static Component Cue(int track) => new TrackCue { Track = track };

    /// <summary>Builds the playlist. Each track is synthesised when it is first played, and kept from then on.</summary>
    internal static SceneObject Build()
    {
        var playlist = new PlayList { name = Playlist };
        var home = new SceneObject("Music");
        foreach (var (name, compose) in s_tracks)
        {
            Resources.Register($"Music/{name}", compose);
            var track = new Track
            {
                shortName = name, pathDescr = new(ResourceLocationType.ResourceFile, $"Music/{name}"), keepInMemory = true,
                source = new SoundSource { Loops = true },
            };
            playlist.tracks.Add(track);
            home.Add(track);
        }
        home.Add(new SceneMusicContainer { playlists = [playlist] });
        return home;
    }

    sealed class Track : SimpleSound
    {
        protected override bool LoadsAtOnce => false;
    }

    sealed class TrackCue : Component
    {
        public int Track;

        protected override void Start() => Resolver.Find<IAudioSystem>()?.PlayMusic(Track);
    }
}
