namespace Spindrift.Framework;

/// <summary>Creates popups by name.</summary>
public abstract class AbstractPopupFactory : Component
{
    /// <summary>Creates an inactive popup, and ends after calling one of the two callbacks. A failure is reported with the name.</summary>
    /// <param name="instantiateDelay">Minimum duration in real seconds.</param>
    public abstract IEnumerator CreatePopup(
        string popupBlueprintName, SceneObject? parent, Action<Popup> onPopupSuccessCreatedCallback,
        Action<string> onPopupFailedCreatedCallback, float instantiateDelay);

    public virtual PopupsList.PopupShowParameters GetPopupShowParameters(string popupName) => default;

    public virtual bool IsPopupExist(string popupName) => true;

    public virtual bool IsAbleToCreate(string popupName) => true;
}
