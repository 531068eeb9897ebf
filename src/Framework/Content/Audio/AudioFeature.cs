namespace Spindrift.Framework;

/// <summary>Sounds, music and vibration, as far as the settings allow them.</summary>
public sealed class AudioFeature : Feature
{
    public override void Preload()
    {
        var settings = Resolver.Need<GameSettings>();
        var audio = ObsidiaAudioSystem.Create();
        settings.soundChangeEventHandler += Apply;
        settings.musicChangeEventHandler += Apply;
        settings.musicVolumeChangeEventHandler += Apply;
        Apply();
        Services.Add<IAudioSystem>(audio);
        Services.Add<IVibrationSystem>(new VibrationSystem(() => settings.vibration));
        Services.Add<IEventBus>(new HeardEvents(audio, Resolver.Need<VornelEventBus>()));

        void Apply() => (audio.SoundOn, audio.MusicOn, audio.MusicVolume) = (settings.sound, settings.music, settings.musicVolume);
    }
}
