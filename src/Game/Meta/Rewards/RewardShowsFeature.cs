namespace Spindrift.Meta;

/// <summary>Provides the two ways to give a product to the player: <see cref="IRewardGiver"/> in the lobby, and a popup.</summary>
public sealed class RewardShowsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => RewardShowScenes.All;

    public override void Declare(Scenes scenes) => PopupsList.Add<RewardPopup>();

    public override void AddTo(LobbyLayers lobby) => lobby.Guide.Add(new RewardController().In(Box.Fill()));
}
