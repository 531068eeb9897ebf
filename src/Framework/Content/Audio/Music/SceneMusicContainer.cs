/*
 * Registers its playlists with the music controller on waking and unregisters whatever the list
 * holds on destruction, so the list should stay unchanged in between.
 */
namespace Spindrift.Framework;

/// <summary>Registers playlists for as long as its scene exists.</summary>
public class SceneMusicContainer : Component
{
    public List<PlayList> playlists = [];

    /// <summary>
    /// Kept from waking, so both steps address the same controller; while null, they do nothing.
    /// </summary>
    MusicController? _musicController;

    protected override void Wake()
    {
        _musicController = AudioManager.Instance?.MusicController;
        foreach (var playlist in playlists) _musicController?.RegisterPlaylist(playlist);
    }

    protected override void Destroyed()
    {
        foreach (var playlist in playlists) _musicController?.UnregisterPlaylist(playlist);
    }
}
