namespace Spindrift.Framework;

/// <summary>Sounds, music and vibration, each switched on and off in the settings.</summary>
public sealed class AudioFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("audio", AudioScene.Build)];

    public override void Preload()
    {
        var audio = ObsidiaAudioSystem.Create();
        AudioManager.Instance!.DynamicLanguage = LanguageService.Wanted;
        Services.Add<IAudioSystem>(audio);
        Services.Add<IVibrationSystem>(new VibrationSystem());
        Services.Add<IEventBus>(new HeardEvents(audio, Resolver.Need<VornelEventBus>()));
    }

    public override void AfterParameters() => Services.Add(new MusicSettingsController()).Init(Resolver.Need<GameSettings>());

    public override void AddTo(LevelLayers level) => level.Root.Add(GameMusic.Cue(GameMusic.Run));

    public override void AddTo(LobbyLayers lobby) => lobby.Flow.Add(GameMusic.Cue(GameMusic.Lobby));
}
