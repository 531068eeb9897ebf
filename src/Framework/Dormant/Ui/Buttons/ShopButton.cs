namespace Spindrift.Dormant;

/// <summary>Opens a popup that sells something, or tells the player that the store is not available.</summary>
public class ShopButton : PopupButton
{
    protected override void OpenPopup(string popupResource, Action<Popup>? onOpen, Action<Popup?>? onClose) =>
        PopupManager.Instance?.TryOpenShopPopup(popupResource, onOpen, onClose, showInfoPopupOnFailure: true);
}
