namespace Spindrift.Lobby;

/// <summary>Opens a popup by its name, for tests by hand.</summary>
public sealed class PopupTestSpawner : Component
{
    public string popupName = "";

    public void onBtn() => Resolver.Need<IPopupManager>().OpenPopup(popupName);
}
