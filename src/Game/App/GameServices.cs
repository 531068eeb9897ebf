using Spindrift.Balance;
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
        if (Resolver.D != null) return;
        var services = new DIResolver();
        Resolver.D = services;
        TextLook.Apply();
        LanguageService.Start(Path.Combine(Game.Current.Devices.Machine.PackagedFolder, "texts"));

        var settings = new GameSettings();
        var variables = new VornelGlobalVariables();
        var audio = ObsidiaAudioSystem.Create();
        Follow(settings, audio);
        services.Register<GameSettings>(settings);
        services.Register<ILocalization>(new VornelLocalization());
        services.Register<IPrefs>(new EnginePrefs());
        services.Register<IGlobalVariables>(variables);
        services.Register<IGlobalConfigsSettings>(Upgrades());
        services.Register<IGlobalStatesController>(new BehaviourStates());
        services.Register<IOpenPopupsRegistry>(OpenPopups.Current);
        services.Register<ITimeScale>(new TimeScales());
        services.Register<IAudioSystem>(audio);
        services.Register<IVibrationSystem>(new VibrationSystem(() => settings.vibration));
        services.Register<IEventBus>(new HeardEvents(audio));
        services.Register<IInGameEntry>(new ObsidiaInGameEntry(variables));
        services.Register<IActiveRingLevelOwnerProvider>(new ActiveRingLevelOwnerProvider());
        services.Register<IUpgradeOfferManager>(CardCatalogue.CreateManagers(GameTuning.Current.cards));
    }

    static ObsidiaGlobalConfigsSettings Upgrades()
    {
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
        Apply();

        void Apply() => (audio.SoundOn, audio.MusicOn, audio.MusicVolume) = (settings.sound, settings.music, settings.musicVolume);
    }
}
