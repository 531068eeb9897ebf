namespace Spindrift.Framework;

/// <summary>Manages the stack of popups.</summary>
public interface IPopupManager
{
    /// <summary>Raised with the popup's name when a request is processed and the popup below starts to hide.</summary>
    event Action<string>? OpenPopupStarted;

    /// <summary>Raised with the popup's name if it could not be created.</summary>
    event Action<string>? OpenPopupFailed;

    /// <summary>Raised when a popup moves to the top of the stack, new or not.</summary>
    event Action<Popup>? setPopupEventHandler;

    /// <summary>Raised when a popup has been destroyed.</summary>
    event Action<Popup>? PopupClosed;

    /// <summary>Raised when a popup has been created, before it wakes.</summary>
    event Action<Popup>? OpeningPopup;

    /// <summary>Raised when the last popup of the stack starts to close. The argument is null.</summary>
    event Action<Popup?>? ClosePopupStarted;

    SceneObject? PopupParent { get; }

    bool IsPopupOpenedOrOpening { get; }

    Popup? ActivePopup { get; }

    /// <summary>
    /// Opens a popup when it is its turn; one that is already open moves to the top. Exactly one result is reported: closed or aborted.
    /// Without a callback for aborted, the one for closed is called with null.
    /// </summary>
    /// <param name="PopupOpenedCallback">Called before the popup's first frame, to call <see cref="Popup.ObjectiveInit"/>.</param>
    /// <param name="context">Included in the event that reports the opening.</param>
    void OpenPopup(
        string popupBlueprintName, Action<Popup>? PopupOpenedCallback = null, Action<Popup?>? PopupClosedCallback = null,
        Action<string>? PopupOpeningAbortCallback = null, string? context = null, bool hidePreviousPopup = true);

    /// <summary>Closes a popup without asking it, unlike <see cref="Popup.ClosePopup"/>.</summary>
    void ClosePopup(Popup closingPopup, bool isOpenNewPopup = false);

    /// <summary>Closes all popups that close on a scene change, without animation or sound, and aborts waiting requests.</summary>
    void ClosePopups();
}

public interface IPopupParentProvider
{
    /// <param name="layer">Not used: all popups have the same parent.</param>
    SceneObject? GetPopupParent(int layer = 0);
}
