namespace Spindrift.Meta;

/// <summary>Adds the chests for keys to the lobby, and the offer of keys that appears when the player has too few.</summary>
sealed class KeyChestsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => KeyChestScenes.All;

    public override void Declare(Scenes scenes)
    {
        WindowsList.Add<KeyChestsPopup>(KeyChestsPopup.Link);
        WindowsList.Add<KeysShortagePopup>(KeysShortagePopup.Link);
    }

    public override void Install() => Services.Add<IKeysShortagePopup>(new KeysShortageOffer());

    /// <summary>Adds the button of the chests, unless there is no card collection, as the chests would then be empty.</summary>
    public override void AddTo(LobbyLayers lobby)
    {
        if (CardsManager.Instance != null) KeyChestsButton.AddTo(lobby);
    }
}
