/*
 * Collects a profile of the device for analytics. GetUserInfo waits until the window is shown,
 * reads the screen and the consent value itself, then hands Profile to a background job whose
 * result goes to the callback. Entries that are not measured have fixed values, so the keys stay
 * the same from call to call, except that cpu_frequency_max and is_gdpr_zone can be absent.
 */
using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>Information about the device. Values that a desktop does not offer are empty or 0.</summary>
public interface IUserAnalyticsInfo
{
    /// <summary>Calls back on the main thread, in a later frame.</summary>
    void GetUserInfo(Action<IReadOnlyDictionary<string, object>> callback);
}

sealed class UserAnalyticsInfo : IUserAnalyticsInfo
{
    /// <summary>
    /// The quoted separators are literal, so no culture can replace them. HH counts 24 hours: five
    /// past seven in the evening gives 19:05:00.
    /// </summary>
    const string DATE_TIME_FORMAT = "yyyy'-'MM'-'dd HH':'mm':'ss";

    public void GetUserInfo(Action<IReadOnlyDictionary<string, object>> callback)
    {
        var devices = Game.Current.Devices;
        // Tries again for as long as the window is hidden, without a limit, so the callback does
        // not come before the window is shown.
        if (!devices.Window.IsShown)
        {
            Game.Current.MainThread.Post(() => GetUserInfo(callback));      // asks again in the next frame
            return;
        }
        // Copied before the background job starts, so that Profile works on fixed numbers and does
        // not read Screen from another thread.
        var screen = (Screen.Width, Screen.Height, Screen.DotsPerInch);
        // Without a consent manager this is null, and Profile then leaves is_gdpr_zone out instead
        // of reporting 0.
        int? gdprZone = Orbisk.ServiceLocator.Resolve<IConsentManager>() is null ? null : AppUtility.GetCachedIntValue(Tcf.AppliesKey);

        // In the background: disks and networks may be slow, and the game is just starting.
        Game.Current.MainThread.Work(() => Profile(devices.Machine, devices.WallClock.GetLocalNow(), screen, gdprZone), callback);
    }

    static IReadOnlyDictionary<string, object> Profile(
        IMachine machine, DateTimeOffset now, (int Width, int Height, float Dpi) screen, int? gdprZone)
    {
        Dictionary<string, object> data = new()
        {
            ["model"] = machine.Model, ["battery_level"] = "-1", ["battery_status"] = "Unknown", ["is_rooted"] = false,
            ["is_emulator"] = false, ["gpu_name"] = "", ["gpu_vendor"] = "", ["graphics_api"] = "", ["gpu_is_multithreaded"] = "False",
            ["gpu_size"] = Text(machine.GraphicsMemoryMB), ["cpu_name"] = "",
            ["cpu_type"] = System.Runtime.InteropServices.RuntimeInformation.ProcessArchitecture.ToString(), ["cpu_vendor"] = "",
            ["cpu_cores"] = Text(machine.ProcessorCount),
        };
        // A speed below 1 leaves the key out, so that no frequency of 0 is reported.
        if (machine.ProcessorMHz >= 1) data["cpu_frequency_max"] = Text(machine.ProcessorMHz);
        data["ram_free"] = "0";
        data["ram_total"] = Text(machine.SystemMemoryMB);
        // A square window counts as landscape, since the height must be greater.
        data["screen_orientation"] = screen.Height > screen.Width ? "Portrait" : "Landscape";
        data["dpi"] = Text(screen.Dpi);
        data["screen_width"] = Text(screen.Width);
        data["screen_height"] = Text(screen.Height);
        data["brightness"] = "1";
        data["storage_main_free"] = Text(machine.FreeDiskBytes);
        data["storage_main_total"] = Text(machine.DiskBytes);
        data["storage_sd_free"] = "0";
        data["storage_sd_total"] = "0";
        // Gives "en-US" for a language with a region and just "en" when the region is empty.
        data["locale"] = machine.Region == "" ? machine.Language : $"{machine.Language}-{machine.Region}";
        data["time"] = now.ToString(DATE_TIME_FORMAT, CultureInfo.InvariantCulture);
        data["conn_carrier"] = "";
        data["conn_type"] = machine.IsOnline ? "ReachableViaLocalAreaNetwork" : "NotReachable";
        data["headphones_plugged"] = false;
        // Tests only for null, so a stored 0 is still sent.
        if (gdprZone is { } zone) data["is_gdpr_zone"] = zone;
        data["plinth_version"] = typeof(Game).Assembly.GetName().Version?.ToString(3) ?? "";
        data["sdk_version"] = Orbisk.SDK_VERSION;
        data["volume_music_value"] = Text(SoundUtility.Volume);
        data["volume_music_muted"] = SoundUtility.IsMuted;
        return data;
    }

    /// <summary>
    /// Keeps the decimal point in every locale: 96.5 becomes "96.5", also where a comma is usual.
    /// </summary>
    static string Text(IConvertible number) => number.ToString(CultureInfo.InvariantCulture);
}
