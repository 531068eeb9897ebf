/*
 * Writes facts about the machine, the screen and the disk into the dictionary it is given,
 * replacing values that have the same keys.
 */
namespace Spindrift.Analytics;

/// <summary>Device details that are reported once a launch.</summary>
static class DeviceParameters
{
    internal static void AddTo(Dictionary<string, string> values)
    {
        const int Megabyte = 1 << 20;
        var machine = Game.Current.Devices.Machine;
        // Only the disk values are guarded: if reading them fails, those not yet set are left out
        // and the rest follow. Other exceptions reach the caller, before it has stored its event.
        try
        {
            Set("freeSpace", machine.FreeDiskBytes / Megabyte);
            Set("usedSpace", (machine.DiskBytes - machine.FreeDiskBytes) / Megabyte);
            Set("totalSpace", machine.DiskBytes / Megabyte);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The other values are still useful without these.
        }
        Set("memory", machine.SystemMemoryMB);
        Set("gpuMemory", machine.GraphicsMemoryMB);
        Set("cpuFreq", machine.ProcessorMHz);
        Set("cpuCount", machine.ProcessorCount);
        values["osVersion"] = machine.OperatingSystem;
        Set("screenWidth", Screen.Width);
        Set("screenHeight", Screen.Height);
        Set("screenSize", Resolver.Need<DeviceStatus>().GetScreenSizeInInches());

        void Set(string key, IFormattable number) => values[key] = number.ToString(null, StringTools.culture);
    }
}
