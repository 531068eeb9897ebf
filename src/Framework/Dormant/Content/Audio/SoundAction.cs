namespace Spindrift.Dormant;

/// <summary>Something that is done when its name is played. Nothing of it is heard, and it is over at once.</summary>
public abstract class SoundAction : AbstractSound
{
    public override bool isLoaded => true;

    public override bool isPlaying => false;

    public override bool mute { get => true; set { } }

    public override float volume { get => 0; set { } }
}

/// <inheritdoc cref="MusicController.Fade"/>
public sealed class PlaylistFadeSoundAction : SoundAction
{
    public string playlist = "";

    public float to = 1, time;

    public override void Play() => AudioManager.Instance?.MusicController.Fade(playlist, to, time);
}
