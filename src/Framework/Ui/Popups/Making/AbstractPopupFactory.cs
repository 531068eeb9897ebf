namespace Spindrift.Framework;

/// <summary>Makes the popup of a name.</summary>
public abstract class AbstractPopupFactory : Component
{
    /// <summary>Ends after calling one of the two callbacks. The popup comes switched off; a failure comes with the name.</summary>
    /// <param name="instantiateDelay">Real seconds that it takes at least.</param>
    public abstract IEnumerator CreatePopup(
        string popupBlueprintName, SceneObject? parent, Action<Popup> onPopupSuccessCreatedCallback,
        Action<string> onPopupFailedCreatedCallback, float instantiateDelay);

    public virtual PopupsList.PopupShowParameters GetPopupShowParameters(string popupName) => default;

    public virtual bool IsPopupExist(string popupName) => true;

    public virtual bool IsAbleToCreate(string popupName) => true;
}
