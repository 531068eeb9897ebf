namespace Spindrift.Framework;

public sealed partial class PopupManager
{
    /// <summary>Real seconds to wait for an announced popup before giving up.</summary>
    const float LongestGap = 1;

    /// <summary>Asks the top popup to close, which it may refuse.</summary>
    public void CloseActivePopup(bool isOpenNewPopup = false, bool isCloseButton = false) =>
        ActivePopup?.ClosePopup(isOpenNewPopup, isCloseButton);

    public void ClosePopup(Popup closingPopup, bool isOpenNewPopup = false)
    {
        if (_stack.Find(stacked => stacked.Popup == closingPopup) is not { } closing) return;
        var wasOnTop = closing == _stack[^1];
        Close(closing, isSilent: false);
        if (isOpenNewPopup) Run(After(LongestGap, Uncover));
        else if (wasOnTop && _stack.Count > 0) Run(WaitAndResumePrevPopup());
        if (_stack.Count == 0) Engine.Events.Tell(ClosePopupStarted, null);
        if (closingPopup.PreHideDelay > 0) Run(After(closingPopup.PreHideDelay, () => UpdateBlackout(isOpenNewPopup)));
        else UpdateBlackout(isOpenNewPopup);
    }

    public void ClosePopups()
    {
        var requests = _waiting.Prepend(_opening).OfType<PopupRequest>().ToArray();
        var closing = _stack.FindAll(static stacked => stacked.Popup.CloseOnSceneChanged);
        // Cleared first, so that requests made by the callbacks below are kept.
        _waiting.Clear();
        _opening = null;
        StopRoutines();
        for (var i = closing.Count - 1; i >= 0; i--)
        {
            Close(closing[i], isSilent: true);
            // Behind the curtain the popup can stay until its scene is unloaded; otherwise it would be in the way.
            if (_scenes is not { sceneLoading: true }) closing[i].Popup.Object.Destroy();
        }
        foreach (var request in requests) request.Abort(request.Name);
        Uncover();
    }

    /// <summary>Destroys popups below the parent that are no longer on the stack.</summary>
    public void DestroyPopups()
    {
        foreach (var popup in PopupParent?.AllBelow<Popup>(inactive: true) ?? [])
            if (!_stack.Exists(stacked => stacked.Popup == popup)) popup.Object.Destroy();
    }

    void Close(Stacked closing, bool isSilent)
    {
        if (!_stack.Remove(closing)) return;
        closing.Popup.hide(isSilent);
        Notify(
            Events.ClosePopup.name,
            (Events.ClosePopup.Args.popupType, closing.Popup.GetType().Name), (Events.ClosePopup.Args.popupName, closing.Name));
    }

    IEnumerator WaitAndResumePrevPopup()
    {
        var wait = Wait.RealSeconds(popupReplaceDelay);
        Hold(wait, isInvisible: true);
        try
        {
            yield return wait;
        }
        finally
        {
            Release(wait);
        }
        Uncover();
    }

    static IEnumerator After(float realSeconds, Action then)
    {
        yield return Wait.RealSeconds(realSeconds);
        then();
    }

    /// <summary>Shows the top popup again, unless another one is about to cover it.</summary>
    void Uncover()
    {
        var staysCovered = _opening is { HidesPrevious: true } || PopupParent is null;
        if (!staysCovered && ActivePopup is { CurrentPopupState: Popup.PopupState.Paused } top) top.resume();
        UpdateBlackout();
    }

    /// <summary>Handles a hidden popup. If it is still on the stack, it was destroyed or hidden without using the manager.</summary>
    void OnPopupHidden(Popup popup)
    {
        OpenPopups.Current.Remove(popup);
        if (_stack.RemoveAll(stacked => stacked.Popup == popup) > 0 && IsOn) Run(After(0, Uncover));
    }

    void OnPopupDestroyed(Popup popup)
    {
        if (!Game.IsQuitting) Engine.Events.Tell(PopupClosed, popup);
    }

    void OnSceneLoadStart(string scene)
    {
        ClosePopups();
        UnlockGuiAll();
    }

    void OnTmpSceneLoadStart(string from, string to) => ClosePopups();

    void OnTmpSceneLoaded(string from, string to)
    {
        DestroyPopups();
        OnSceneLoadStart(to);
    }
}
