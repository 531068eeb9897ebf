namespace Spindrift.Framework;

/// <summary>The game's audio service: sounds by name and music by playlist, each muted by its own setting.</summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    public SoundController SoundController { get; } = new();

    public MusicController MusicController { get; } = new();

    public AudioClipLoader GetLoader { get; } = new();

    /// <summary>The language requested by the player or the device at the start, even if the game has no texts in it.</summary>
    public SystemLanguage DynamicLanguage { get; set; }

    /// <summary>Mutes music and sounds until this source, and every other, has released them.</summary>
    public void MuteTemporary(object source)
    {
        MusicController.MuteTemporary(source);
        SoundController.MuteTemporary(source);
    }

    public void UnmuteTemporary(object source)
    {
        MusicController.UnmuteTemporary(source);
        SoundController.UnmuteTemporary(source);
    }

    protected override void Wake()
    {
        base.Wake();
        Object.OutlivesScenes = true;
        Game.Scenes.ActiveChanged += SceneChanged;
        Run(ObeySettings());
    }

    protected override void Destroyed()
    {
        Engine.Game.Current.Scenes.ActiveChanged -= SceneChanged;
        base.Destroyed();
    }

    void SceneChanged(string scene) => SoundController.RemoveDestroyedSounds();

    IEnumerator ObeySettings()
    {
        GameSettings? settings;
        while ((settings = D.I<GameSettings>()) is not { Inited: true }) yield return null;
        Action music = () => MusicController.mute = !settings.music, sound = () => SoundController.mute = !settings.sound,
            // The ear hears half of the amplitude as much more than half as loud.
            volume = () => MusicController.volume = settings.musicVolume * settings.musicVolume;
        (music + sound + volume)();
        settings.musicChangeEventHandler += music;
        settings.soundChangeEventHandler += sound;
        settings.musicVolumeChangeEventHandler += volume;
    }
}
