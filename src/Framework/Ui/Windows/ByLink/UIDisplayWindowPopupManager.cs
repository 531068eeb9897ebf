/*
 * Routes each request to open a popup in one of two ways. While the windows manager is on and
 * knows the name, OpenPopup runs its Show coroutine and turns the result reported at the end into
 * Close or Abort on a PopupRequest. Otherwise the call goes to the popup stack with its arguments
 * unchanged. Events, properties and closing are forwarded to the stack.
 */
namespace Spindrift.Framework;

/// <summary>
/// Opens windows as if they were popups: for the short name of a known window it shows that, and reports its closing with null. All other
/// requests, and all after the scene has ended, go to the popup manager.
/// </summary>
public sealed class UIDisplayWindowPopupManager(WindowsManager windowsManager, IPopupManager stack) : IPopupManager
{
    public event Action<string>? OpenPopupStarted { add => stack.OpenPopupStarted += value; remove => stack.OpenPopupStarted -= value; }

    public event Action<string>? OpenPopupFailed { add => stack.OpenPopupFailed += value; remove => stack.OpenPopupFailed -= value; }

    public event Action<Popup>? setPopupEventHandler
    {
        add => stack.setPopupEventHandler += value;
        remove => stack.setPopupEventHandler -= value;
    }

    public event Action<Popup>? PopupClosed { add => stack.PopupClosed += value; remove => stack.PopupClosed -= value; }

    public event Action<Popup>? OpeningPopup { add => stack.OpeningPopup += value; remove => stack.OpeningPopup -= value; }

    public event Action<Popup?>? ClosePopupStarted { add => stack.ClosePopupStarted += value; remove => stack.ClosePopupStarted -= value; }

    public SceneObject? PopupParent => stack.PopupParent;

    public bool IsPopupOpenedOrOpening => stack.IsPopupOpenedOrOpening;

    public Popup? ActivePopup => stack.ActivePopup;

    public void OpenPopup(
        string popupBlueprintName, Action<Popup>? PopupOpenedCallback = null, Action<Popup?>? PopupClosedCallback = null,
        Action<string>? PopupOpeningAbortCallback = null, string? context = null, bool hidePreviousPopup = true)
    {
        if (!windowsManager.IsOn || !windowsManager.Knows(popupBlueprintName))
        {
            stack.OpenPopup(
                popupBlueprintName, PopupOpenedCallback, PopupClosedCallback, PopupOpeningAbortCallback, context, hidePreviousPopup);
            return;
        }
        // The opened callback is passed as null, since this route yields a window and no Popup to
        // hand over. The context and hidePreviousPopup arguments have no effect here either.
        var request = new PopupRequest(popupBlueprintName, null, PopupClosedCallback, PopupOpeningAbortCallback);
        // The callback runs when Show ends, not when the window opens. wasShown is true if a
        // window was loaded, although it has closed by then, and false if loading gave none.
        windowsManager.Run(windowsManager.Show(popupBlueprintName, wasShown =>
        {
            if (wasShown) request.Close(null);
            else request.Abort(popupBlueprintName);
        }));
    }

    public void ClosePopup(Popup closingPopup, bool isOpenNewPopup = false) => stack.ClosePopup(closingPopup, isOpenNewPopup);

    public void ClosePopups() => stack.ClosePopups();
}
