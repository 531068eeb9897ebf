/*
 * Builds the services of a run by hand and registers them in a new DIResolver, in the order in
 * which they need each other. InGameContext calls Prepare before it builds the scene. Objects that
 * work together, such as the level entry and the scene loader, are made first as locals and then
 * registered, so that all users share one instance. The upgrade tables and cards come from
 * GameTuning, and sound follows the settings through events.
 */
using Spindrift.Balance;
using Spindrift.Campaign;
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;
using Spindrift.Legacy;
using Spindrift.Meta;
using Spindrift.Settings;

namespace Spindrift.App;

/// <summary>Everything that a run and the screens around it find through the <see cref="Resolver"/>, made once a game.</summary>
static class GameServices
{
    internal static void Prepare()
    {
        // Whoever sets Resolver.D first decides: once the SpindriftApp constructor has done so,
        // this call registers nothing.
        if (Resolver.D != null) return;
        var services = new DIResolver();
        Resolver.D = services;
        // Starts reading tuning.json on a worker while the steps below go on. Upgrades and the
        // card catalogue need the result and wait for it.
        GameTuning.Prepare();
        // Creates the AppStateListener that the pause events below ask for, so it cannot move down
        // past them.
        FrameworkServices.Prepare();
        TextLook.Apply();
        LanguageService.Start(Path.Combine(Game.Current.Devices.Machine.PackagedFolder, "texts"));

        var settings = new GameSettings();
        var audio = ObsidiaAudioSystem.Create();
        Follow(settings, audio);
        services.Register<GameSettings>(settings);
        services.Register<ILocalization>(new VornelLocalization());
        var timeScales = new SimpleTimeScaleManager();
        ComponentProvider.RegisterComponent(typeof(ITimeScaleManager), timeScales);
        services.Register<ITimeScale>(new TimeScales(timeScales));
        services.Register<IAppPauseEvents>(new VornelAppPauseEvents(D.I<AppStateListener>()!));
        services.Register<IAudioSystem>(audio);
        // Gets a function instead of a value, so it can read the current setting whenever it needs
        // it. Audio has its values pushed by Follow.
        services.Register<IVibrationSystem>(new VibrationSystem(() => settings.vibration));
        services.Register<IEventBus>(new HeardEvents(audio));
        services.Register<IVFXSystem>(FlyingCurrency.Create());

        var states = new BehaviourStates();
        services.Register<IGlobalStatesController>(states);
        services.Register<IOpenPopupsRegistry>(OpenPopups.Current);

        var prefs = new EnginePrefs();
        // One store behind the variables, the engagement info and the scene loader, so that they
        // work on the same values.
        var stored = new ObsidiaGlobalVariables();
        var variables = new VornelGlobalVariables(stored);
        services.Register<IPrefs>(prefs);
        services.Register<IGlobalVariables>(variables);
        services.Register<IGlobalConfigsSettings>(Upgrades());
        services.Register<IUserEngagementInfo>(new UserEngagement(stored));

        var levels = new CampaignLevels();
        var passer = new LobbyToInGamePasser();
        var entry = new ObsidiaInGameEntry(levels, passer);
        var scenes = new PatchedScenesLoaderController(entry, stored, variables, states);
        services.Register<CampaignLevels>(levels);
        services.Register<ILevelDataProvider>(levels);
        services.Register<AdaptiveLevelGenerator>(new AdaptiveLevelGenerator(new GeneratedLevelStorage(new SandboxFiles()), prefs));
        services.Register<ILobbyToInGamePasser>(passer);
        // Registered under interface and class alike: LevelLoader asks for the interface,
        // NextLevel for the class, and both must get the same entry.
        services.Register<IInGameEntry>(entry);
        services.Register<ObsidiaInGameEntry>(entry);
        services.Register<IScenesLoaderController>(scenes);
        services.Register<PatchedScenesLoaderController>(scenes);

        services.Register<IActiveRingLevelOwnerProvider>(new ActiveRingLevelOwnerProvider());
        services.Register<IUpgradeOfferManager>(CardCatalogue.CreateManagers(GameTuning.Current.cards));

        Resolver.Need<IUserEngagementInfo>().Initialize();
    }

    static ObsidiaGlobalConfigsSettings Upgrades()
    {
        // Blocks until tuning.json is read. If the reading failed, its exception comes out here,
        // wrapped in an AggregateException.
        var tuning = GameTuning.Current.upgrades;
        var configs = new ObsidiaGlobalConfigsSettings();
        configs.Add(RunUpgrades.Damage, tuning.damage.Table(tuning.milestoneFactors));
        configs.Add(RunUpgrades.Income, tuning.income.Table(tuning.milestoneFactors));
        configs.Add(RunUpgrades.StartCash, tuning.startCash.Table());
        configs.Add(RunUpgrades.WorkshopDamage, tuning.workshopDamage.Table(tuning.milestoneFactors));
        configs.Add(RunUpgrades.WorkshopIncome, tuning.workshopIncome.Table(tuning.milestoneFactors));
        return configs;
    }

    static void Follow(GameSettings settings, ObsidiaAudioSystem audio)
    {
        settings.soundChangeEventHandler += Apply;
        settings.musicChangeEventHandler += Apply;
        settings.musicVolumeChangeEventHandler += Apply;
        // The events only report changes, so the values that hold at the start are applied once by
        // hand.
        Apply();

        void Apply() => (audio.SoundOn, audio.MusicOn, audio.MusicVolume) = (settings.sound, settings.music, settings.musicVolume);
    }
}
