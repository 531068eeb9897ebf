/*
 * Keeps the player's settings in the preferences, with no copy in fields, so each read goes to the
 * stored value. The on/off setters share Switch, which stores the value and, if it has changed,
 * calls the setting's listeners and then reports a game event. Volume and provider bypass Switch
 * and report no game event.
 */
namespace Spindrift.Framework;

/// <summary>The player's settings. Each change is stored and applied at once.</summary>
public abstract class GameSettings : Component
{
    const string Music = "music", Sound = "sound", Vibration = "vibro", Volume = "musicVolume", FakeLogin = "fbFakeLogin",
        Notifications = "NotificationsOn", Provider = "NotificationsProvider";

    /// <summary>Event sent when a setting is switched, with its storage key and "on" or "off".</summary>
    public const string ClickEvent = "settings_click";

    public event Action? musicChangeEventHandler, soundChangeEventHandler, vibrationChangeEventHandler, musicVolumeChangeEventHandler;

    public event Action? notificationChangeEventHandler, fbFakeLoginChangedEvent;

    /// <summary>Whether the stored values can be read.</summary>
    public abstract bool Inited { get; }

    public bool inited => Inited;

    public bool music
    {
        get => IsSwitchedOn(Music);
        set => Switch(Music, music, value, musicChangeEventHandler);
    }

    public bool sound
    {
        get => IsSwitchedOn(Sound);
        set => Switch(Sound, sound, value, soundChangeEventHandler);
    }

    public bool vibration
    {
        get => IsSwitchedOn(Vibration);
        set => Switch(Vibration, vibration, value, vibrationChangeEventHandler);
    }

    /// <summary>Volume from 0 to 1.</summary>
    public float musicVolume
    {
        get => Math.Clamp(Preferences.GetFloat(Volume, 1), 0, 1);
        set
        {
            // Clamping comes before the comparison, so setting 1.5 at full volume counts as no
            // change and calls no listener.
            value = Math.Clamp(value, 0, 1);
            if (Near.Same(value, musicVolume)) return;
            Preferences.Set(Volume, value);
            Events.Tell(musicVolumeChangeEventHandler);
        }
    }

    public bool NotificationOn
    {
        get => WrittenOnFirstUse(Notifications) > 0;
        set => Switch(Notifications, NotificationOn, value, notificationChangeEventHandler);
    }

    public int NotificationsProvider
    {
        get => WrittenOnFirstUse(Provider);
        set => Store(Provider, value);
    }

    /// <summary>Makes the game behave as if the player were signed in to a social network.</summary>
    public bool fbFakeLogin
    {
        get => Preferences.GetInt(FakeLogin) != 0;
        set => Switch(FakeLogin, fbFakeLogin, value, fbFakeLoginChangedEvent);
    }

    /// <summary>
    /// A key that was never stored reads as 1, so these switches start on.
    /// </summary>
    static bool IsSwitchedOn(string key) => Preferences.GetInt(key, 1) != 0;

    /// <summary>
    /// Reading can write: a missing key is stored as 1. The NotificationOn setter also triggers
    /// this by reading the old value, so a first assignment of true is no change.
    /// </summary>
    static int WrittenOnFirstUse(string key)
    {
        if (!Preferences.Has(key)) Preferences.Set(key, 1);
        return Preferences.GetInt(key, 1);
    }

    /// <summary>
    /// The caller must read wasOn before the new value is stored; read afterwards, it would equal
    /// the new value and listeners would not be called.
    /// </summary>
    static void Switch(string key, bool wasOn, bool on, Action? listeners)
    {
        Store(key, on ? 1 : 0);
        if (on == wasOn) return;
        Events.Tell(listeners);
        Dictionary<string, string> turned = new() { ["setting_type"] = key, ["on_off"] = on ? "on" : "off" };
        D.I<IGameEventObserverble>()?.Notify(ClickEvent, new GameEventsArgs(null, turned));
    }

    static void Store(string key, int value)
    {
        Preferences.Set(key, value);
        Preferences.Save();
    }
}
