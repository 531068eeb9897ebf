/*
 * Keeps the registered modules sorted by type and runs them in that order as one coroutine. Each
 * gets a turn that ends when its routine is done or its patience has run out; then its time is
 * recorded and progress is reported. After the last turn each module is post-initialised, and
 * registration closes.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Initialises the modules one by one. One that throws is logged; one that takes too long continues on its own.</summary>
sealed class ModulesInitializer(IInitObserver observer) : IModulesInitializer
{
    readonly List<IModuleInitializer> _modules = [];
    readonly List<ModuleType> _inactive = [];
    bool _isInitialized;

    public event Action<ModuleType>? OnModuleInitialized;

    public event Action<float>? ModuleInitializationProgress;

    public bool AddInitializer(IModuleInitializer? initializer)
    {
        if (_isInitialized) return Refuse("Cannot add module initializer, when modules already initialized.");
        if (initializer is null) return Refuse("Initializer cannot be null.");
        if (Find(initializer.Module) != null) return Refuse($"{initializer.Module} initializer already added!");
        // Inserts behind the last module of a lower type. With Core and Analytics present, Att
        // finds Core at 0 and goes to 1; if none is lower, -1 + 1 puts it first.
        _modules.Insert(_modules.FindLastIndex(other => other.Module < initializer.Module) + 1, initializer);
        return true;
    }

    public IEnumerator InitializeAllModules()
    {
        if (_isInitialized) yield break;
        // A copy, because AddInitializer may change the list while this coroutine is suspended,
        // which would break the enumeration.
        IModuleInitializer[] modules = [.. _modules];
        var done = 0;
        foreach (var module in modules)
        {
            if (module.IsInitialized || _inactive.Contains(module.Module)) continue;
            var start = observer.CurrentTime;
            Orbisk.Logger.LogInfo(() => $"{module.Module} Module Initialization");
            yield return Turn(module);
            observer.SetModuleInitTime(module.Module, start);
            Events.Tell(ModuleInitializationProgress, (float)++done / modules.Length);
            Events.Tell(OnModuleInitialized, module.Module);
        }
        // Skipped modules count in the length but not in done: with one of four skipped, the loop
        // stops at 0.75, and this brings listeners to 1.
        Events.Tell(ModuleInitializationProgress, 1f);
        foreach (var module in modules) Events.Tell(module.PostInitialize);
        _isInitialized = true;
    }

    public bool IsModuleInitialized(ModuleType type) => Find(type) is { IsInitialized: true };

    public bool TrySetModuleActive(ModuleType type, bool isActive)
    {
        if (IsModuleInitialized(type)) return false;
        // Removing first keeps a type from being listed twice, so that a single removal
        // reactivates it.
        _inactive.Remove(type);
        if (!isActive) _inactive.Add(type);
        return true;
    }

    static IEnumerator Turn(IModuleInitializer module)
    {
        var routine = Orbisk.Runner.Run(Steps());       // in a routine of its own, so that an exception ends nothing else
        // The time stands still while the player is being waited for. A routine that finishes in
        // its first step costs no extra frame here.
        for (var waited = 0f; !routine.IsDone && waited < module.Patience; waited += Orbisk.IsWaitingForPlayer ? 0 : Time.UnscaledDelta)
            yield return null;
        if (!routine.IsDone) Orbisk.Logger.LogWarning($"{module.Module} Module takes too long, the start goes on without it");

        IEnumerator Steps()
        {
            // Initialize is called inside the routine, so even an exception from the call itself
            // is contained there.
            yield return module.Initialize();
        }
    }

    static bool Refuse(string why)
    {
        Orbisk.Logger.LogError(why);
        return false;
    }

    IModuleInitializer? Find(ModuleType type) => _modules.Find(module => module.Module == type);
}
