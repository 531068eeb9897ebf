namespace Spindrift.Framework;

/// <summary>What the player has set: every change is remembered at once and told to whoever it concerns.</summary>
public sealed class GameSettings
{
    const string Music = "music", Sound = "sound", Vibration = "vibro", Volume = "musicVolume";

    public event Action? musicChangeEventHandler, soundChangeEventHandler, vibrationChangeEventHandler, musicVolumeChangeEventHandler;

    public bool music
    {
        get => IsOn(Music);
        set => Switch(Music, value, musicChangeEventHandler);
    }

    public bool sound
    {
        get => IsOn(Sound);
        set => Switch(Sound, value, soundChangeEventHandler);
    }

    public bool vibration
    {
        get => IsOn(Vibration);
        set => Switch(Vibration, value, vibrationChangeEventHandler);
    }

    /// <summary>0 to 1.</summary>
    public float musicVolume
    {
        get => Math.Clamp(Preferences.GetFloat(Volume, 1), 0, 1);
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (Near.Same(value, musicVolume)) return;
            Preferences.Set(Volume, value);
            Events.Tell(musicVolumeChangeEventHandler);
        }
    }

    static bool IsOn(string key) => Preferences.GetInt(key, 1) != 0;

    static void Switch(string key, bool on, Action? listeners)
    {
        if (IsOn(key) == on) return;
        Preferences.Set(key, on ? 1 : 0);
        Preferences.Save();
        Events.Tell(listeners);
    }
}
