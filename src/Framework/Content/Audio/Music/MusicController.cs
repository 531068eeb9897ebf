namespace Spindrift.Framework;

/// <summary>
/// Plays one track of the current playlist. A switch waits for its track to load, and the latest switch counts: whatever was asked
/// for before, one track remains.
/// </summary>
public sealed class MusicController : MutableController
{
    /// <summary>Unscaled seconds in which one track gives way to another.</summary>
    public const float Crossfade = 2;

    readonly Dictionary<string, PlayList> _playlists = [];
    readonly List<Fader> _faders = [];
    Routine? _switching, _mixing, _fading;

    public IReadOnlyDictionary<string, PlayList> playlistsByName => _playlists;

    /// <summary>The first that was registered, until another is chosen.</summary>
    public PlayList? currentPlaylist { get; private set; }

    /// <summary>During a crossfade, the one that comes.</summary>
    public AbstractSound? currentSound { get => field.Live(); private set; }

    /// <summary>0 to 1; it scales the default volume of every track.</summary>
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

    /// <summary>It takes the place of any playlist of the same name.</summary>
    public void RegisterPlaylist(PlayList playList)
    {
        _playlists[playList.name] = playList;
        currentPlaylist ??= playList;
        playList.mute = mute;
        ApplyVolume(playList);
    }

    /// <summary>The music ends with the current playlist.</summary>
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

    /// <summary>Cuts to a track, from its beginning.</summary>
    public void Play(string? shortName) => Switch(shortName, track =>
    {
        EndCrossfade();
        track.Play();
        if (currentSound is { } old && old != track) PutAway(old);
    });

    /// <summary>Fades over to a track. The one that plays already goes on.</summary>
    /// <param name="risesFromSilence">It fades in even when nothing plays.</param>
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

    /// <summary>Fades over to silence.</summary>
    public void FadeOut()
    {
        _switching?.Stop();
        if (currentSound is { } old) FaderOf(old).Fall();
        currentSound = null;
    }

    /// <summary>
    /// Makes a playlist the current one and takes its tracks to a volume, in seconds of game time. The player's volume does not
    /// scale that one.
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

    /// <summary>It moves from the next frame on.</summary>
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

    /// <summary>Clips stay loaded: one of them may be the very next to play.</summary>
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
