namespace Spindrift.Dormant;

/// <summary>An action that runs when its name is played. It makes no sound and ends at once.</summary>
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
