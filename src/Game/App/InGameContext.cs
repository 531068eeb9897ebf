using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Legacy;

namespace Spindrift.App;

/// <summary>The scene of every level, with the services that a run asks for.</summary>
static class InGameContext
{
    internal static SceneObject Build()
    {
        if (Resolver.D is null) Resolver.D = CreateServices();
        var run = RunScene.Build();
        run.Add(new SceneObject("LevelLoader") { new LevelLoader { LevelShell = run.Find("Level")! } });
        return run;
    }

    static DIResolver CreateServices()
    {
        var services = new DIResolver();
        var variables = new VornelGlobalVariables();
        var audio = ObsidiaAudioSystem.Create();
        var configs = new ObsidiaGlobalConfigsSettings();
        configs.Add(RunUpgrades.Damage, UpgradeTable.Growing(levels: 200, value: 1, cost: 10));
        configs.Add(RunUpgrades.Income, UpgradeTable.Growing(levels: 200, value: 1, cost: 10));
        configs.Add(RunUpgrades.StartCash, UpgradeTable.Constant(50));
        services.Register<ILocalization>(new EnglishTexts());
        services.Register<IPrefs>(new EnginePrefs());
        services.Register<IGlobalVariables>(variables);
        services.Register<IGlobalConfigsSettings>(configs);
        services.Register<IGlobalStatesController>(new BehaviourStates());
        services.Register<IAudioSystem>(audio);
        services.Register<IEventBus>(new HeardEvents(audio));
        services.Register<IInGameEntry>(new ObsidiaInGameEntry(variables));
        return services;
    }
}
