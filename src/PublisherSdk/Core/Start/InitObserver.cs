/*
 * Collects start-up timings in one Info object, measured on the wall clock from the moment the
 * observer is created. Callers take CurrentTime before a step and pass it back afterwards; the
 * difference is stored and logged. InitCompleted closes the measurement and publishes Info.
 */
namespace Spindrift.PublisherSdk;

sealed class InitObserver : IInitObserver
{
    readonly TimeProvider _clock = Game.Current.Devices.WallClock;
    readonly long _started;
    readonly List<IInitializable> _watched = [];

    public InitObserver() => _started = _clock.GetTimestamp();

    public event Action<OrbiskInitInfo>? OnInitDataReady;

    public float CurrentTime => (float)_clock.GetElapsedTime(_started).TotalSeconds;

    public OrbiskInitInfo Info { get; } = new() { TimeSinceStartup = (float)Time.Real };

    public void InitCompleted()
    {
        Info.InitTime = CurrentTime;
        Orbisk.Logger.LogInfo(() => $"OrbiskSDK initialization time {Text(Info.InitTime)}");
        Events.Tell(OnInitDataReady, Info);
    }

    public void SetModuleInitTime(ModuleType moduleType, float startTime)
    {
        var module = Module(moduleType);
        // Overwrites an earlier total, whereas unit times are appended as records. The start time
        // must come from CurrentTime: started at 1.2 and now 1.5 gives 0.3.
        module.InitTime = CurrentTime - startTime;
        Orbisk.Logger.LogInfo(() => $"{module.Name} Initialization time: (+{Text(module.InitTime)}) {Text(CurrentTime)}");
    }

    public void SetModuleUnitInitTime(ModuleType moduleType, string name, float startTime, bool isUserDependent)
    {
        var (module, time) = (Module(moduleType), CurrentTime - startTime);
        module.Records.Add(new TimeRecord(name, time, isUserDependent));
        Orbisk.Logger.LogInfo(() => $"{name} time in {module.Name} (+{Text(time)}) {Text(CurrentTime)}");
    }

    public void SubscribeToInitializer(IInitializable? initializable, ModuleType moduleType, string serviceName)
    {
        // A service under watch is not subscribed twice, which would record its time twice. It
        // leaves the list once it answers, and may then be watched again.
        if (initializable is null || _watched.Contains(initializable)) return;
        _watched.Add(initializable);
        initializable.OnServiceInitializationStart += Started;

        void Started(IInitializable service)
        {
            // The clock starts when the service reports its start, not when it was subscribed, so
            // time spent queueing is left out.
            var start = CurrentTime;
            service.OnServiceInitializationStart -= Started;
            service.OnServiceInitialized += Answered;

            void Answered(IInitializable _, InitializationStatus status)
            {
                // None is no answer, so the watch goes on; Success, Failed and Warning each end
                // it.
                if (status == InitializationStatus.None) return;
                service.OnServiceInitialized -= Answered;
                _watched.Remove(service);
                SetModuleUnitInitTime(moduleType, serviceName, start, isUserDependent: false);
            }
        }
    }

    static string Text(float seconds) => CSharpUtility.ToStringInvariant(seconds, 3);

    ModuleInfo Module(ModuleType type)
    {
        var module = Info.ModuleInfos.Find(known => known.Module == type);
        if (module is null) Info.ModuleInfos.Add(module = new ModuleInfo(type));
        return module;
    }
}
