/*
 * Gathers the computer's model, processor speed and graphics memory from the registry on Windows,
 * sysctl on macOS, and files under /sys and /proc elsewhere. The platform methods pass what they
 * find through small helpers that turn a missing or unreadable value into empty text or 0. One
 * failed source therefore leaves the other values intact.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Text;
using Microsoft.Win32;

namespace Spindrift.Desktop;

/// <summary>Data that each system provides in its own way. Empty or 0 if unknown.</summary>
readonly partial record struct Hardware(string Model, int MHz, long GraphicsBytes)
{
    internal static Hardware Read() =>
        OperatingSystem.IsWindows() ? OnWindows()
        : OperatingSystem.IsMacOS() ? new Hardware(SystemText("hw.model"), (int)(SystemNumber("hw.cpufrequency_max") / 1_000_000), 0)
        : OnLinux();

    /// <summary>
    /// The frequency file counts in kHz, so 3600000 becomes 3600 MHz; a result of 0 moves on to
    /// ProcessorTable. For graphics memory the largest of card0 to card3 wins, and a card without
    /// the file counts as 0.
    /// </summary>
    static Hardware OnLinux() => new(
        Text("/sys/devices/virtual/dmi/id/product_name"),
        (int)(Number(Text("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq")) / 1000) is > 0 and var mhz ? mhz : ProcessorTable(),
        (long)Enumerable.Range(0, 4).Max(card => Number(Text($"/sys/class/drm/card{card}/device/mem_info_vram_total"))));

    /// <summary>The processor's speed from the system's table, the only place where virtual machines give it.</summary>
    static int ProcessorTable()
    {
        var line = Text("/proc/cpuinfo").Split('\n').FirstOrDefault(l => l.StartsWith("cpu MHz", StringComparison.Ordinal));
        // A value of 2893.202 gives 2893, because the cast drops the fraction. Without such a
        // line, Number receives null and returns 0.
        return (int)Number(line?[(line.IndexOf(':') + 1)..]);
    }

    [SupportedOSPlatform("windows")]
    static Hardware OnWindows()
    {
        const string Described = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\";
        const string Displays = @"HKEY_LOCAL_MACHINE\SYSTEM\CurrentControlSet\Control\Class\{4d36e968-e325-11ce-bfc1-08002be10318}\0000";
        return new Hardware(
            Registry.GetValue(Described + "BIOS", "SystemProductName", null) as string ?? "",
            Registry.GetValue(Described + @"CentralProcessor\0", "~MHz", null) as int? ?? 0,
            Registry.GetValue(Displays, "HardwareInformation.qwMemorySize", null) as long? ?? 0);
    }

    static string Text(string file)
    {
        try
        {
            return File.ReadAllText(file).Trim();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    static double Number(string? text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// Takes eight-byte values only: a failed query, which yields no bytes, or a narrower number
    /// gives 0.
    /// </summary>
    static long SystemNumber(string name) => SystemValue(name) is { Length: sizeof(long) } bytes ? BitConverter.ToInt64(bytes) : 0;

    static string SystemText(string name) => Encoding.UTF8.GetString(SystemValue(name)).TrimEnd('\0');

    static byte[] SystemValue(string name)
    {
        var buffer = new byte[256];
        nint length = buffer.Length;
        // The length goes in as the buffer's capacity and comes back as the bytes written. A value
        // longer than the buffer makes the call fail.
        return sysctlbyname(name, buffer, ref length, 0, 0) == 0 ? buffer[..(int)length] : [];
    }

    [LibraryImport("libSystem", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int sysctlbyname(string name, byte[] value, ref nint length, nint newValue, nint newLength);
}
