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

    /// <summary>Two letters, such as "en".</summary>
    string Language { get; }

    /// <summary>The country that the system is set to, such as "DE"; empty where it names none.</summary>
    string Region => "";

    bool IsOnline { get; }

    /// <summary>The room on the disk that the game writes to.</summary>
    long DiskBytes { get; }

    long FreeDiskBytes { get; }

    /// <summary>Read-only data that the game ships.</summary>
    string PackagedFolder { get; }

    /// <summary>Where the game may write.</summary>
    string WritableFolder { get; }

    /// <summary>Phones may have more of them, such as one on a card.</summary>
    IReadOnlyList<string> OtherWritableFolders => [];

    /// <summary>By which a phone tells the game's maker who it is; other machines have no such id.</summary>
    string MakerId => "";

    /// <summary>By which ad networks recognise a phone; other machines have no such id.</summary>
    string AdvertisingId => "";

    void OpenAddress(string address);

    /// <summary>Shows an .eml file in the player's mail program.</summary>
    void OpenDraft(string path);

    bool CanVibrate { get; }

    /// <summary>It takes the place of one that still goes on, so 0 ends that.</summary>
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

    /// <summary>A fresh one, made when somebody first asks; it goes with the machine.</summary>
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
