namespace Spindrift.PublisherSdk;

/// <summary>Measures in real seconds how long the start takes: in total, per module, and for steps that a module names itself.</summary>
public interface IInitObserver
{
    event Action<OrbiskInitInfo>? OnInitDataReady;

    /// <summary>Seconds since the SDK was created.</summary>
    float CurrentTime { get; }

    /// <summary>The measurements so far.</summary>
    OrbiskInitInfo Info { get; }

    void SetModuleUnitInitTime(ModuleType moduleType, string name, float startTime, bool isUserDependent);

    void SetModuleInitTime(ModuleType moduleType, float startTime);

    /// <summary>Records the time from the service's start to its answer as a step of the module.</summary>
    void SubscribeToInitializer(IInitializable? initializable, ModuleType moduleType, string serviceName);
}

public sealed class OrbiskInitInfo
{
    /// <summary>How long the application had been running when the SDK was created.</summary>
    public float TimeSinceStartup { get; internal init; }

    public float InitTime { get; internal set; }

    /// <summary>The modules in the order in which they were first measured.</summary>
    public List<ModuleInfo> ModuleInfos { get; } = [];
}

public sealed class ModuleInfo(ModuleType type)
{
    public ModuleType Module => type;

    public string Name => $"{type}Module";

    public float InitTime { get; internal set; }

    public List<TimeRecord> Records { get; } = [];

    /// <summary>The part of the time that was spent waiting for the player.</summary>
    public float UserDependentTime => Records.Sum(static record => record.IsUserDependent ? record.Time : 0);
}

public sealed record TimeRecord(string Name, float Time, bool IsUserDependent);
