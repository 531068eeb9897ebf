using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Tells this installation of the game from all others.</summary>
public static class DeviceIDHelper
{
    public const string DEVICE_ID_KEY = "DeviceID";

    /// <summary>What stands for no id in the preferences.</summary>
    const string None = "null";

    /// <summary>Made when it is first asked for.</summary>
    public static string Get() => Preferences.GetText(DEVICE_ID_KEY, None) is var id && id != None ? id : Reset();

    /// <summary>A fresh one that nobody keeps.</summary>
    public static string GetInternal() => Guid.NewGuid().ToString();

    /// <summary>From now on this is another installation.</summary>
    public static string Reset()
    {
        var id = GetInternal();
        Set(id);
        return id;
    }

    public static void Set(string id) => Preferences.Set(DEVICE_ID_KEY, id);

    /// <summary>The id that a phone gives to the game's maker. Elsewhere there is none, and this is empty.</summary>
    public static string GetAndroidID() => Game.Current.Devices.Machine.MakerId;
}
