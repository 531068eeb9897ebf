using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>A computer with Linux, Windows or macOS. It has no vibration.</summary>
public sealed class DesktopMachine(string folder) : IMachine
{
    const int Megabyte = 1 << 20, UsualMHz = 2000;

    /// <summary>
    /// Milliseconds for which the state of the network is kept. It is asked for in every frame, and finding it out takes too long for that.
    /// </summary>
    const int NetworkMilliseconds = 2000;

    // Read when first needed, to keep the start short.
    readonly Lazy<Hardware> _hardware = new(Hardware.Read);
    bool _isOnline;
    long _askedNetwork = -NetworkMilliseconds;

    public int SystemMemoryMB { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte);

    /// <summary>The memory for graphics. A chip without memory of its own counts as having half of the system's.</summary>
    public int GraphicsMemoryMB => _hardware.Value.GraphicsBytes > 0 ? (int)(_hardware.Value.GraphicsBytes / Megabyte) : SystemMemoryMB / 2;

    public int ProcessorCount => Environment.ProcessorCount;

    public int ProcessorMHz => _hardware.Value.MHz > 0 ? _hardware.Value.MHz : UsualMHz;

    public string Model => _hardware.Value.Model is { Length: > 0 } model ? model : "PC";

    public string OperatingSystem => RuntimeInformation.OSDescription;

    public string Language =>
        CultureInfo.CurrentUICulture is { Name.Length: > 0 } culture ? culture.TwoLetterISOLanguageName : "en";

    public string Region => CultureInfo.CurrentCulture.Name.Split('-') is [_, .., { Length: 2 } country] ? country : "";

    public bool IsOnline
    {
        get
        {
            if (Environment.TickCount64 - _askedNetwork < NetworkMilliseconds) return _isOnline;
            _askedNetwork = Environment.TickCount64;
            return _isOnline = NetworkInterface.GetIsNetworkAvailable();
        }
    }

    public long DiskBytes => new DriveInfo(WritableFolder).TotalSize;

    public long FreeDiskBytes => new DriveInfo(WritableFolder).AvailableFreeSpace;

    public string PackagedFolder => AppContext.BaseDirectory;

    public string WritableFolder { get; } = folder;

    /// <summary>
    /// Opens web pages and mail addresses only. Addresses also come from servers, and the system would start programs through them.
    /// </summary>
    public void OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning($"\"{address}\" is neither a web page nor a mail address and was not opened");
            return;
        }
        Open(uri);
    }

    public void OpenDraft(string path)
    {
        if (Path.GetExtension(path) == ".eml") Open(new Uri(Path.GetFullPath(path)));
        else Log.Warning($"\"{path}\" is no mail and was not opened");
    }

    public bool CanVibrate => false;

    public void Vibrate(int milliseconds) { }

    static void Open(Uri uri)
    {
        try
        {
            var start = System.OperatingSystem.IsWindows() ? new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(System.OperatingSystem.IsMacOS() ? "open" : "xdg-open", [uri.AbsoluteUri]);
            Process.Start(start)?.Dispose();
        }
        catch (Exception e) when (e is Win32Exception or FileNotFoundException)
        {
            Log.Warning($"{uri} could not be opened: {e.Message}");
        }
    }
}
