namespace Spindrift.Framework;

/// <summary>The one audio service: sounds by name and music by playlist, both under the player's switches.</summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    public SoundController SoundController { get; } = new();

    public MusicController MusicController { get; } = new();

    public AudioClipLoader GetLoader { get; } = new();

    /// <summary>The language that the player or the device asked for at the start, whether the game has texts in it or not.</summary>
    public SystemLanguage DynamicLanguage { get; set; }

    /// <summary>Music and sounds are silent until this source, and every other, has let go.</summary>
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
            volume = () => MusicController.volume = settings.musicVolume;
        (music + sound + volume)();
        settings.musicChangeEventHandler += music;
        settings.soundChangeEventHandler += sound;
        settings.musicVolumeChangeEventHandler += volume;
    }
}
