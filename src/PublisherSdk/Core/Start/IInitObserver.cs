namespace Spindrift.PublisherSdk;

/// <summary>Measures how long the start takes: the whole, each module, and what a module names of its own. In real seconds.</summary>
public interface IInitObserver
{
    event Action<OrbiskInitInfo>? OnInitDataReady;

    /// <summary>Since the SDK was made.</summary>
    float CurrentTime { get; }

    /// <summary>What has been measured so far.</summary>
    OrbiskInitInfo Info { get; }

    void SetModuleUnitInitTime(ModuleType moduleType, string name, float startTime, bool isUserDependent);

    void SetModuleInitTime(ModuleType moduleType, float startTime);

    /// <summary>The time from that service's start to its answer becomes a record of the module.</summary>
    void SubscribeToInitializer(IInitializable? initializable, ModuleType moduleType, string serviceName);
}

public sealed class OrbiskInitInfo
{
    /// <summary>How long the application had run when the SDK was made.</summary>
    public float TimeSinceStartup { get; internal init; }

    public float InitTime { get; internal set; }

    /// <summary>In the order in which they were first measured.</summary>
    public List<ModuleInfo> ModuleInfos { get; } = [];
}

public sealed class ModuleInfo(ModuleType type)
{
    public ModuleType Module => type;

    public string Name => $"{type}Module";

    public float InitTime { get; internal set; }

    public List<TimeRecord> Records { get; } = [];

    /// <summary>How much of it was the player's.</summary>
    public float UserDependentTime => Records.Sum(static record => record.IsUserDependent ? record.Time : 0);
}

public sealed record TimeRecord(string Name, float Time, bool IsUserDependent);
