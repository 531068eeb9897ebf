namespace Spindrift.Meta;

/// <summary>The two ways to hand the player a product: the lobby's <see cref="IRewardGiver"/>, and a popup.</summary>
public sealed class RewardShowsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => RewardShowScenes.All;

    public override void Declare(Scenes scenes) => PopupsList.Add<RewardPopup>();

    public override void AddTo(LobbyLayers lobby) => lobby.Guide.Add(new RewardController().In(Box.Fill()));
}
