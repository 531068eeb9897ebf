namespace Spindrift.Lobby;

/// <summary>For trying out a popup by its name.</summary>
public sealed class PopupTestSpawner : Component
{
    public string popupName = "";

    public void onBtn() => Resolver.Need<IPopupManager>().OpenPopup(popupName);
}
