using Spindrift.Gallery;

namespace Spindrift.Ads;

/// <summary>Ads that a level offers or shows.</summary>
sealed class AdsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("ad", Ad)];

    public override void Install() => QuietAds.Install();

    public override void AddTo(LevelLayers level) => level.Root.Add(Managers());

    public override void AddTo(LobbyLayers lobby) => lobby.Flow.Add(Managers());

    /// <summary>Every scene with a button for an ad needs them.</summary>
    internal static SceneObject Managers() => new("Ads") { new RewardedManager(), new InterstitialManager(), new OrbiskConfigSystem() };

    static SceneObject Ad() => FieldScenes.Field().With(GalleryStage.Does(static () =>
        Resolver.Find<IRewardedManager>()?.ShowRewarded(AdPlacements.Revive, null, static () => { }, static () => { })));
}
