namespace Spindrift.Framework;

/// <summary>
/// Plays one track of the current playlist. A change waits until its track has loaded; if there are several changes, the last one wins.
/// </summary>
public sealed class MusicController : MutableController
{
    /// <summary>Duration of a crossfade in unscaled seconds.</summary>
    public const float Crossfade = 2;

    readonly Dictionary<string, PlayList> _playlists = [];
    readonly List<Fader> _faders = [];
    Routine? _switching, _mixing, _fading;

    public IReadOnlyDictionary<string, PlayList> playlistsByName => _playlists;

    /// <summary>The playlist that tracks are taken from: the first one registered, until another is chosen.</summary>
    public PlayList? currentPlaylist { get; private set; }

    /// <summary>The playing track; during a crossfade, the one that fades in.</summary>
    public AbstractSound? currentSound { get => field.Live(); private set; }

    /// <summary>The player's music volume, from 0 to 1. It scales the default volume of every track.</summary>
    public float volume
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field > 0)
                foreach (var fader in _faders) fader.Scale(value / field);
            field = value;
            UpdateVolume();
        }
    } = 1;

    static CoroutineRunner? Runner => CoroutineRunner.ImmortalInstance;

    /// <summary>Adds a playlist, replacing any of the same name.</summary>
    public void RegisterPlaylist(PlayList playList)
    {
        _playlists[playList.name] = playList;
        currentPlaylist ??= playList;
        playList.mute = mute;
        ApplyVolume(playList);
    }

    /// <summary>Removes a playlist. If it is the current one, the music stops.</summary>
    public void UnregisterPlaylist(PlayList playList)
    {
        _playlists.Remove(playList.name);
        if (currentPlaylist != playList) return;
        _switching?.Stop();
        EndCrossfade();
        currentSound?.Stop();
        (currentPlaylist, currentSound) = (null, null);
    }

    public bool TrySwitchPlaylist(string name)
    {
        if (!_playlists.TryGetValue(name, out var playList)) return false;
        currentPlaylist = playList;
        return true;
    }

    /// <summary>Switches to a track at once, from its beginning.</summary>
    public void Play(string? shortName) => Switch(shortName, track =>
    {
        EndCrossfade();
        track.Play();
        if (currentSound is { } old && old != track) PutAway(old);
    });

    /// <summary>Crossfades to a track. If it is already playing, it continues.</summary>
    /// <param name="risesFromSilence">Fades the track in even when nothing is playing.</param>
    public void PlayDuckingMix(string? shortName, bool risesFromSilence = false) => Switch(shortName, track =>
    {
        var old = currentSound;
        if (old == track && track.isPlaying) return;
        if (old is { isPlaying: true }) FaderOf(old).Fall();
        else if (old != null && old != track) PutAway(old);
        if (risesFromSilence || _faders.Count > 0) FaderOf(track).Rise();
        else
        {
            track.volume = FullVolume(track);
            track.Play();
        }
    });

    public void FadeOut()
    {
        _switching?.Stop();
        if (currentSound is { } old) FaderOf(old).Fall();
        currentSound = null;
    }

    /// <summary>
    /// Makes a playlist the current one and fades its tracks to a volume, over a time in game seconds. The player's volume does not scale
    /// this one.
    /// </summary>
    public void Fade(string playlistName, float to, float time)
    {
        if (!TrySwitchPlaylist(playlistName))
        {
            DebugConsole.Log($"Requested fading playlist not found :: {playlistName}");
            return;
        }
        _fading?.Stop();
        _fading = Runner?.Run(Fading(currentPlaylist!.volume, to, time));
    }

    public void UpdateVolume()
    {
        foreach (var playList in _playlists.Values) ApplyVolume(playList);
    }

    public void ApplyVolume(PlayList playList)
    {
        foreach (var track in playList.tracks)
            if (Life.Alive(track) && !_faders.Exists(fader => fader.Sound == track)) track.volume = FullVolume(track);
    }

    protected override void ApplyMute()
    {
        foreach (var playList in _playlists.Values) playList.mute = mute;
    }

    float FullVolume(AbstractSound track) => track.defaultVolume * volume;

    void Switch(string? shortName, Action<AbstractSound> begin)
    {
        if (string.IsNullOrEmpty(shortName) || currentPlaylist is null || !currentPlaylist.TryGetTrack(shortName, out var track)) return;
        _switching?.Stop();
        _switching = Runner?.Run(Switching(track, begin));
    }

    IEnumerator Switching(AbstractSound track, Action<AbstractSound> begin)
    {
        track.Load();
        while (Life.Alive(track) && track.isLoading) yield return null;
        if (!Life.Alive(track) || !track.isLoaded) yield break;
        begin(track);
        currentSound = track;
    }

    /// <summary>The track's fader. It takes effect from the next frame on.</summary>
    Fader FaderOf(AbstractSound track)
    {
        if (_faders.Find(fader => fader.Sound == track) is not { } found) _faders.Add(found = new Fader(track, Crossfade));
        if (_mixing is not { IsDone: false }) _mixing = Runner?.Run(Mixing());
        return found;
    }

    IEnumerator Mixing()
    {
        while (_faders.Count > 0)
        {
            yield return null;
            for (var i = _faders.Count - 1; i >= 0; i--)
            {
                _faders[i].Step(FullVolume(_faders[i].Sound));
                if (!_faders[i].IsMoving) Settle(i, keepsClip: false);
            }
        }
    }

    /// <summary>Ends the crossfade. Clips stay loaded, since one of them may be played next.</summary>
    void EndCrossfade()
    {
        while (_faders.Count > 0) Settle(0, keepsClip: true);
    }

    void Settle(int index, bool keepsClip)
    {
        var fader = _faders[index];
        _faders.RemoveAt(index);
        if (!fader.IsRising) fader.Sound.Stop();
        fader.Sound.volume = FullVolume(fader.Sound);
        if (!fader.IsRising && !keepsClip) fader.Sound.Unload();
    }

    static void PutAway(AbstractSound track)
    {
        track.Stop();
        track.Unload();
    }

    IEnumerator Fading(float from, float to, float time)
    {
        for (var elapsed = Time.Delta; elapsed < time; elapsed += Time.Delta)
        {
            currentPlaylist?.volume = float.Lerp(from, to, elapsed / time);
            yield return null;
        }
        currentPlaylist?.volume = to;
    }
}
