/*
 * Forwards its members to another sound, so both names share one state: muting, stopping or
 * unloading through this one also affects whoever uses the target directly. Nothing is cached, so
 * a read gives the target's state at that moment. `actualSound` is used without a null check and
 * must be set first.
 */
namespace Spindrift.Dormant;

/// <summary>Makes a sound available under a second name.</summary>
public sealed class ProxySound : AbstractSound
{
    public required AbstractSound actualSound;

    public override bool isLoaded => actualSound.isLoaded;

    public override bool isLoading => actualSound.isLoading;

    public override bool isPlaying => actualSound.isPlaying;

    public override bool mute { get => actualSound.mute; set => actualSound.mute = value; }

    public override float defaultVolume { get => actualSound.defaultVolume; set => actualSound.defaultVolume = value; }

    public override float volume { get => actualSound.volume; set => actualSound.volume = value; }

    public override void Play() => actualSound.Play();

    public override void Pause() => actualSound.Pause();

    public override void Unpause() => actualSound.Unpause();

    public override void Load() => actualSound.Load();

    public override void Stop() => actualSound.Stop();

    public override void Unload() => actualSound.Unload();
}
