using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>An id that distinguishes this installation of the game from all others.</summary>
public static class DeviceIDHelper
{
    public const string DEVICE_ID_KEY = "DeviceID";

    /// <summary>The value that stands for no id in the preferences.</summary>
    const string None = "null";

    /// <summary>The id of this installation, made when it is first asked for.</summary>
    public static string Get() => Preferences.GetText(DEVICE_ID_KEY, None) is var id && id != None ? id : Reset();

    /// <summary>A new random id, which is not stored.</summary>
    public static string GetInternal() => Guid.NewGuid().ToString();

    /// <summary>Replaces the id, so that the game counts as another installation.</summary>
    public static string Reset()
    {
        var id = GetInternal();
        Set(id);
        return id;
    }

    public static void Set(string id) => Preferences.Set(DEVICE_ID_KEY, id);

    /// <summary>The id that a phone gives to the game's maker; empty on other machines.</summary>
    public static string GetAndroidID() => Game.Current.Devices.Machine.MakerId;
}
