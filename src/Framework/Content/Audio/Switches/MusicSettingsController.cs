/*
 * Copies the sound and music switches into two stored preferences, inverted. Init writes both and
 * subscribes to the setting events; later setting changes, and changes to scenes not named like a
 * preloader, write both again through Apply.
 */
namespace Spindrift.Framework;

/// <summary>Keeps <see cref="PersistentAudioSettings"/> in line with the player's settings.</summary>
public sealed class MusicSettingsController : Component
{
    GameSettings? _gameSettings;

    public void Init(GameSettings gameSettings)
    {
        _gameSettings = gameSettings;
        gameSettings.musicChangeEventHandler += Apply;
        gameSettings.soundChangeEventHandler += Apply;
        // The events report only later changes, so the current values are written here.
        Apply();
    }

    protected override void Start() => Game.Scenes.ActiveChanged += SceneChanged;

    protected override void Destroyed()
    {
        _gameSettings?.musicChangeEventHandler -= Apply;
        _gameSettings?.soundChangeEventHandler -= Apply;
        Engine.Game.Current.Scenes.ActiveChanged -= SceneChanged;
    }

    void SceneChanged(string scene)
    {
        if (!scene.Contains("preloader", StringComparison.OrdinalIgnoreCase)) Apply();
    }

    void Apply()
    {
        // A scene change can arrive before Init has supplied the settings.
        if (_gameSettings is null) return;
        PersistentAudioSettings.MixerMuted = !_gameSettings.sound;
        PersistentAudioSettings.MusicMuted = !_gameSettings.music;
    }
}

/// <summary>A second pair of preferences for the sound settings, with inverted values. Null deletes one.</summary>
public static class PersistentAudioSettings
{
    public static bool? MusicMuted { set => Store("MA_musicMute", value); }

    public static bool? MixerMuted { set => Store("MA_sfxMute", value); }

    static void Store(string key, bool? value)
    {
        // Sound on gives MixerMuted false, stored as 0; null fails the pattern and removes the
        // key.
        if (value is { } isMuted) Preferences.Set(key, isMuted ? 1 : 0);
        else Preferences.Delete(key);
    }
}
