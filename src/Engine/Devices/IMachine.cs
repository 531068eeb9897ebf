namespace Spindrift.Engine;

/// <summary>The computer or phone below the game.</summary>
public interface IMachine
{
    int SystemMemoryMB { get; }

    int GraphicsMemoryMB { get; }

    int ProcessorCount { get; }

    int ProcessorMHz { get; }

    string Model { get; }

    string OperatingSystem { get; }

    RuntimePlatform Platform =>
        System.OperatingSystem.IsWindows() ? RuntimePlatform.Windows
        : System.OperatingSystem.IsMacOS() ? RuntimePlatform.Mac
        : RuntimePlatform.Linux;

    /// <summary>The player's language in two letters, such as "en".</summary>
    string Language { get; }

    /// <summary>The country that the system is set to, such as "DE"; empty where none is set.</summary>
    string Region => "";

    bool IsOnline { get; }

    /// <summary>Size in bytes of the disk that the game writes to.</summary>
    long DiskBytes { get; }

    long FreeDiskBytes { get; }

    /// <summary>The folder of the read-only data that the game ships.</summary>
    string PackagedFolder { get; }

    /// <summary>The folder that the game may write to.</summary>
    string WritableFolder { get; }

    /// <summary>Further writable folders, such as one on a phone's memory card.</summary>
    IReadOnlyList<string> OtherWritableFolders => [];

    /// <summary>The id by which a phone is known to the game's maker; empty on other machines.</summary>
    string MakerId => "";

    /// <summary>The id by which ad networks recognise a phone; empty on other machines.</summary>
    string AdvertisingId => "";

    void OpenAddress(string address);

    /// <summary>Shows an .eml file in the player's mail program.</summary>
    void OpenDraft(string path);

    bool CanVibrate { get; }

    /// <summary>Vibrates, in place of a vibration that is still going on; 0 stops that.</summary>
    void Vibrate(int milliseconds);
}

public enum RuntimePlatform
{
    Linux,
    Mac,
    Windows,
    Android,
    IPhone,
}

public sealed class PlainMachine : IMachine, IDisposable
{
    string? _made;

    public int SystemMemoryMB { get; set; } = 4096;

    public int GraphicsMemoryMB { get; set; } = 1024;

    public int ProcessorCount { get; set; } = 4;

    public int ProcessorMHz { get; set; } = 2000;

    public string Model { get; set; } = "Test";

    public string OperatingSystem { get; set; } = "Test";

    public RuntimePlatform Platform { get; set; } = RuntimePlatform.Linux;

    public string Language { get; set; } = "en";

    public string Region { get; set; } = "US";

    public bool IsOnline { get; set; } = true;

    public long DiskBytes { get; set; } = 1L << 36;

    public long FreeDiskBytes { get; set; } = 1L << 33;

    public string PackagedFolder { get; set; } = AppContext.BaseDirectory;

    /// <summary>A temporary folder, made when it is first asked for and deleted with the machine.</summary>
    public string WritableFolder { get => field ??= _made = Directory.CreateTempSubdirectory().FullName; set; }

    public IReadOnlyList<string> OtherWritableFolders { get; set; } = [];

    public bool CanVibrate { get; set; } = true;

    public List<string> Opened { get; } = [];

    public Action<int>? Vibrated { get; set; }

    public void OpenAddress(string address) => Opened.Add(address);

    public void OpenDraft(string path) => Opened.Add(path);

    public void Vibrate(int milliseconds) => Vibrated?.Invoke(milliseconds);

    public void Dispose()
    {
        if (_made != null && Directory.Exists(_made)) Directory.Delete(_made, recursive: true);
    }
}
