/*
 * Registers the basic services in Preload, where the steps run from what others read to what reads
 * it: debug flags before the console, texts before the localization. Resolver.D must be set
 * beforehand, as the SpindriftApp constructor does. The remaining methods each prepare one piece
 * for Preload.
 */
using System.Reflection;

namespace Spindrift.App;

/// <summary>Sets up what every feature can use from the start: clock, log, texts, settings, time scale and events.</summary>
sealed class FoundationFeature : Feature
{
    public override void Preload()
    {
        DateTimeProvider.Load();
        // Has to precede the next two lines, which read their flags from DebugModel.
        DebugModel.Init(CustomBuildSettings.Instance.DebugModelSettings);
        DebugConsole.Init(DebugModel.EnablePlinthLogs, DebugModel.EnablePlinthLogWarnings, DebugModel.EnablePlinthLogErrors);
        if (!DebugModel.DisableCrashReporter) Services.Add(Reporter());
        TextLook.Apply();
        ReadTexts(Path.Combine(Game.Current.Devices.Machine.PackagedFolder, "texts"));
        Resolver.D!.Register<ILocalization>(new VornelLocalization());

        Services.Add(new DeviceStatus());
        Services.Add<GameSettings>(new SimpleGameSettings());
        Services.Add<IAppPauseEvents>(new VornelAppPauseEvents(Services.Add(new AppStateListener())));
        Services.Home.Add(new RunInBackgroundSetter());
        // Works from the inside out: one manager is added under its own type, then as
        // ITimeScaleManager, and finally wrapped for ITimeScale.
        Services.Add<ITimeScale>(new TimeScales(Services.Add<ITimeScaleManager>(Services.Add(TimeScaleManager()))));
        Services.Add(new VornelEventBus(Services.Add<IGameEventObserverble>(Services.Add(new GameEventManager()))));
        Services.Add(new EventAnalyticsLevelAdder());
        Services.Add<IDialoguesModule>(new DummyDialoguesModule());
    }

    static SceneScopedTimeScaleManager TimeScaleManager()
    {
        var manager = new SceneScopedTimeScaleManager(new SimpleTimeScaleManager());
        manager.RegisterOverride(SceneScopedTimeScaleManager.DuelScope, new NullTimeScaleManager());
        return manager;
    }

    static void ReadTexts(string folder)
    {
        LanguageService.Start(folder);
        // The build lists the shipped text files in this attribute, separated by spaces. First
        // throws if the attribute is absent.
        var shipped = typeof(FoundationFeature).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
            .First(static a => a.Key == "Texts");
        var gone = Array.FindAll(shipped.Value!.Split(' '), file => !File.Exists(Path.Combine(folder, file)));
        // With "a b" listed and only a on disk, b is reported. If the whole folder is absent,
        // nothing is logged.
        if (gone.Length > 0 && Directory.Exists(folder))
            Log.Error($"The texts of {string.Join(", ", gone)} are missing. {FileFaults.Advice}");
    }

    static CrashReporter Reporter() =>
        new(CustomBuildSettings.Instance.crashReporterAccessToken, DebugModel.CrashReporterEnvironment, ApplicationHelper.Version);
}
