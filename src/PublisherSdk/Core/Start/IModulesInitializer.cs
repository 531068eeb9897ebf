namespace Spindrift.PublisherSdk;

public interface IModulesInitializer
{
    /// <summary>Raised when a module has finished initialising, successfully or not.</summary>
    event Action<ModuleType>? OnModuleInitialized;

    event Action<float>? ModuleInitializationProgress;

    bool AddInitializer(IModuleInitializer initializer);

    IEnumerator InitializeAllModules();

    bool IsModuleInitialized(ModuleType type);

    /// <summary>
    /// Switches a module on or off; an inactive one is not initialised. Returns false if it has already been initialised.
    /// </summary>
    bool TrySetModuleActive(ModuleType type, bool isActive);
}

public interface IModuleInitializer
{
    bool IsInitialized { get; }

    ModuleType Module { get; }

    /// <summary>
    /// Real seconds after which the next module starts while this one continues. Time spent waiting for the player does not count.
    /// </summary>
    float Patience { get; }

    /// <summary>Initialises the module. The game's start waits for it, so it should not take more frames than it needs.</summary>
    IEnumerator Initialize();

    /// <summary>Called after the last module has initialised.</summary>
    void PostInitialize();
}
