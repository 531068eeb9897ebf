namespace Spindrift.Meta;

/// <summary>Chests for keys in the lobby, and the offer of keys wherever they do not suffice.</summary>
sealed class KeyChestsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => KeyChestScenes.All;

    public override void Declare(Scenes scenes)
    {
        WindowsList.Add<KeyChestsPopup>(KeyChestsPopup.Link);
        WindowsList.Add<KeysShortagePopup>(KeysShortagePopup.Link);
    }

    public override void Install() => Services.Add<IKeysShortagePopup>(new KeysShortageOffer());

    /// <summary>Without a card collection the chests would be empty.</summary>
    public override void AddTo(LobbyLayers lobby)
    {
        if (CardsManager.Instance != null) KeyChestsButton.AddTo(lobby);
    }
}
