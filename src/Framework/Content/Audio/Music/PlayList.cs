using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Framework;

/// <summary>A group of tracks, each known by its short name.</summary>
public sealed class PlayList
{
    public required string name;

    public List<AbstractSound> tracks = [];

    public bool mute
    {
        get;
        set
        {
            field = value;
            foreach (var track in tracks) track.mute = value;
        }
    }

    /// <summary>Reads the first track's volume. Setting it changes every track to exactly this volume.</summary>
    public float volume
    {
        get => tracks.Count > 0 ? tracks[0].volume : 0;
        set
        {
            foreach (var track in tracks) track.volume = value;
        }
    }

    public bool TryGetTrack(string key, [NotNullWhen(true)] out AbstractSound? sound) =>
        (sound = tracks.Find(track => track.shortName == key)) != null;
}
