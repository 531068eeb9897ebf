namespace Spindrift.PublisherSdk;

public interface IModulesInitializer
{
    /// <summary>A module's turn is over, however it went.</summary>
    event Action<ModuleType>? OnModuleInitialized;

    event Action<float>? ModuleInitializationProgress;

    bool AddInitializer(IModuleInitializer initializer);

    IEnumerator InitializeAllModules();

    bool IsModuleInitialized(ModuleType type);

    /// <summary>An inactive module has no turn. False for one that is initialised already.</summary>
    bool TrySetModuleActive(ModuleType type, bool isActive);
}

public interface IModuleInitializer
{
    bool IsInitialized { get; }

    ModuleType Module { get; }

    /// <summary>Real seconds after which the next module begins while this one goes on. The player's own time does not count.</summary>
    float Patience { get; }

    /// <summary>The game's start waits for it: it should take no frame that it does not need.</summary>
    IEnumerator Initialize();

    /// <summary>After the last module's turn.</summary>
    void PostInitialize();
}
