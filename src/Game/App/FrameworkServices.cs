using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.App;

/// <summary>The framework's own services, which every feature may count on: the clock, the registry's object and what sits on it.</summary>
static class FrameworkServices
{
    internal static void Prepare()
    {
        DateTimeProvider.Load();
        DebugModel.Init(CustomBuildSettings.Instance.DebugModelSettings);
        DebugConsole.Init(DebugModel.EnablePlinthLogs, DebugModel.EnablePlinthLogWarnings, DebugModel.EnablePlinthLogErrors);
        if (!DebugModel.DisableCrashReporter) ComponentProvider.RegisterComponent(typeof(CrashReporter), Reporter());
        var home = new SceneObject("Framework") { new ComponentProvider(), new Immortal(), new AppStateListener(), new DeviceStatus() };
        home.OutlivesScenes = true;     // the first scene may load before anything has started
        Game.Current.Root.Add(home);
        var events = ComponentProvider.RegisterInSingleScope(typeof(GameEventManager));
        ComponentProvider.RegisterComponent(typeof(IGameEventObserverble), events);
        ComponentProvider.RegisterComponent(typeof(IDialoguesModule), new DummyDialoguesModule());
    }

    static CrashReporter Reporter()
    {
        var version = typeof(FrameworkServices).Assembly.GetName().Version;
        return new CrashReporter(CustomBuildSettings.Instance.crashReporterAccessToken, DebugModel.CrashReporterEnvironment, $"{version}");
    }
}
