namespace Spindrift.Framework;

/// <summary>The stack of popups.</summary>
public interface IPopupManager
{
    /// <summary>With the name: a request has its turn, and the popup below is stepping back.</summary>
    event Action<string>? OpenPopupStarted;

    /// <summary>With the name of a popup that could not be made.</summary>
    event Action<string>? OpenPopupFailed;

    /// <summary>A popup was put on top of the stack, also one that was further down.</summary>
    event Action<Popup>? setPopupEventHandler;

    /// <summary>A popup was destroyed.</summary>
    event Action<Popup>? PopupClosed;

    /// <summary>A popup was made, and is about to wake.</summary>
    event Action<Popup>? OpeningPopup;

    /// <summary>The last popup of the stack has begun to close. The argument is null.</summary>
    event Action<Popup?>? ClosePopupStarted;

    SceneObject? PopupParent { get; }

    bool IsPopupOpenedOrOpening { get; }

    Popup? ActivePopup { get; }

    /// <summary>
    /// Opens a popup in its turn; one that is on the stack already comes to the top. The caller gets exactly one answer: closed, or
    /// aborted. One who does not listen for aborted hears closed in its place, with null.
    /// </summary>
    /// <param name="PopupOpenedCallback">Before the popup's first frame: the moment for <see cref="Popup.ObjectiveInit"/>.</param>
    /// <param name="context">Goes into the event that tells of the opening.</param>
    void OpenPopup(
        string popupBlueprintName, Action<Popup>? PopupOpenedCallback = null, Action<Popup?>? PopupClosedCallback = null,
        Action<string>? PopupOpeningAbortCallback = null, string? context = null, bool hidePreviousPopup = true);

    /// <summary>Without asking the popup, as <see cref="Popup.ClosePopup"/> does.</summary>
    void ClosePopup(Popup closingPopup, bool isOpenNewPopup = false);

    /// <summary>All that close on a change of scene, without movement or sound. Requests that wait are aborted.</summary>
    void ClosePopups();
}

public interface IPopupParentProvider
{
    /// <param name="layer">There is one parent for all.</param>
    SceneObject? GetPopupParent(int layer = 0);
}
