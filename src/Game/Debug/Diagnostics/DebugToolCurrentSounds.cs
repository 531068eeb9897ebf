/*
 * Collects the names of the playing tracks and sounds into _playing on each update, and rewrites
 * the label only if they differ from _shown, the names last displayed. A group is opened up, so
 * its inner sounds are counted and not the group itself. Nothing is collected until the tool is
 * ready and an AudioManager exists.
 */
namespace Spindrift.DebugTools;

/// <summary>Lists the music and sounds that are playing.</summary>
public sealed class DebugToolCurrentSounds : BaseDebugComponent
{
    public readonly Label soundsText = Data();

    readonly List<string> _playing = [], _shown = [];

    /// <summary>Has a fixed height, or everything below it would move with every sound.</summary>
    protected override SceneObject[] Layout() => [soundsText.Shrinks().In(Box.Across(80))];

    protected override void LateUpdate()
    {
        if (!IsReady || AudioManager.Instance is not { } audio) return;
        _playing.Clear();
        foreach (var playlist in audio.MusicController.playlistsByName.Values)
            foreach (var track in playlist.tracks) Count(track);
        foreach (var sound in audio.SoundController.GetShortNameToSound.Values)
        {
            if (sound is SoundGroup group) group.ForAllInnerSounds(Count);
            else Count(sound);
        }
        if (_playing.SequenceEqual(_shown)) return;
        _shown.Clear();
        _shown.AddRange(_playing);
        // Equal names are merged: "click", "click" and "hum" give "click = 2, hum = 1, ".
        soundsText.Text = string.Concat(_playing.GroupBy(static name => name).Select(static same => $"{same.Key} = {same.Count()}, "));
    }

    void Count(AbstractSound sound)
    {
        if (sound.Live() is { isPlaying: true }) _playing.Add(sound.shortName);
    }
}
