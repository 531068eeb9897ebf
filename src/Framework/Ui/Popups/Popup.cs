namespace Spindrift.Framework;

public interface IPopup
{
    string Name { get; }
}

/// <summary>
/// A popup on the stack of the <see cref="PopupManager"/>, created for a single showing. Nearly all derive from
/// <see cref="PlinthUIPopup"/>. Subclasses may use all engine methods without calling the base: the popup opens and closes correctly even
/// if they throw.
/// </summary>
public class Popup : Component, IPopup, IUIDisplayWindow
{
    public enum PopupState
    {
        Created,
        Resumed,
        Paused,
        Closed,
    }

    /// <summary>Whether the background is dark while the popup is on top.</summary>
    public bool _blackout = true;

    /// <summary>Whether a tap outside the popup presses its close button.</summary>
    public bool _collider = true;

    protected readonly BackButtonReceiver backButtonReceiver = new();

    IUIDisplayWindow.WindowOpenedActionEvent? _opened;
    IUIDisplayWindow.WindowClosedActionEvent? _closed;
    bool _isPrepared, _hasSaidHidden;

    public event Action<Popup>? showPopupEventHandler, resumePopupEventHandler, pausePopupEventHandler;

    /// <summary>Raised once, however the popup was closed or destroyed.</summary>
    public event Action<Popup>? hidePopupEventHandler;

    public event Action<Popup>? DestroyedEvent;

    event IUIDisplayWindow.WindowOpenedActionEvent IUIDisplayWindow.OnWindowOpenedAction
    {
        add => _opened += value;
        remove => _opened -= value;
    }

    event IUIDisplayWindow.WindowClosedActionEvent IUIDisplayWindow.OnWindowClosedAction
    {
        add => _closed += value;
        remove => _closed -= value;
    }

    public bool IsBlackout => _blackout;

    public bool IsCollider => _collider;

    public PopupState CurrentPopupState { get; private set; }

    public bool IsClosed => CurrentPopupState == PopupState.Closed;

    public virtual string Name => Object.Live()?.Name ?? "";

    /// <summary>Seconds for which the background stays dark after closing.</summary>
    public virtual float PreHideDelay => 0;

    public virtual bool CloseOnSceneChanged => true;

    public virtual bool CanBeClosed => IsReadyToClose(isOpenNewPopup: false, isCloseButton: false);

    /// <summary>Whether the popup is still appearing, during which input is locked.</summary>
    internal virtual bool IsAppearing => CurrentPopupState == PopupState.Created;

    /// <summary>Receives data from the code that opens the popup, before its first frame. Each class documents its arguments.</summary>
    public virtual void ObjectiveInit(params object?[]? objects) { }

    public virtual void onCloseButtonWithOpenNewPopup() => ClosePopup(isOpenNewPopup: true, isCloseButton: true);

    /// <summary>Called by the close button, the back key and a tap outside the popup.</summary>
    public virtual void onCloseButton() => ClosePopup(isOpenNewPopup: false, isCloseButton: true);

    public virtual bool IsReadyToClose(bool isOpenNewPopup, bool isCloseButton) => true;

    /// <param name="isOpenNewPopup">Whether another popup is about to open, so that the background stays dark and the popup below stays
    /// hidden.</param>
    public void ClosePopup(bool isOpenNewPopup = false, bool isCloseButton = false)
    {
        if (IsReadyToClose(isOpenNewPopup, isCloseButton)) Resolver.Find<IPopupManager>()?.ClosePopup(this, isOpenNewPopup);
    }

    public void Show() => Become(PopupState.Resumed, onShow);

    public void pause() => Become(PopupState.Paused, onPause);

    public void resume() => Become(PopupState.Resumed, onResume);

    public void hide(bool isSilent) => Become(PopupState.Closed, before => onHide(before, isSilent));

    void IUIDisplayWindow.HideWindow() => ClosePopup();

    /// <summary>Builds the popup, before it wakes. One that cannot be built is never added to the stack.</summary>
    internal void Prepare()
    {
        if (_isPrepared) return;
        _isPrepared = true;
        Build();
        backButtonReceiver.PassesOn = () => CurrentPopupState == PopupState.Paused;
        Object.Add(backButtonReceiver);
        Object.Add(new Lifetime(this));
    }

    internal void BringToFront()
    {
        Object.SiblingIndex = int.MaxValue;
        backButtonReceiver.BringToFront();
    }

    private protected virtual void Build() { }

    /// <summary>Called when the popup is in the scene, before its first frame.</summary>
    private protected virtual void Arrived() { }

    protected override void Wake() => Prepare();

    protected virtual void onShow(PopupState prevState) => SendShowEvent();

    protected virtual void onPause(PopupState prevState) => SendPauseEvent();

    protected virtual void onResume(PopupState prevState) => SendResumeEvent();

    protected virtual void onHide(PopupState prevState, bool isSilent) => SendHideEvent();

    protected void SendShowEvent()
    {
        Events.Tell(showPopupEventHandler, this);
        Events.Each(_opened, static listener => listener());
    }

    protected void SendPauseEvent() => Events.Tell(pausePopupEventHandler, this);

    protected void SendResumeEvent() => Events.Tell(resumePopupEventHandler, this);

    protected void SendHideEvent()
    {
        if (_hasSaidHidden) return;
        _hasSaidHidden = true;
        Events.Tell(hidePopupEventHandler, this);
        Events.Each(_closed, static listener => listener());
    }

    /// <summary>Changes the state. If a handler throws, the popup is closed, since it could block the player.</summary>
    void Become(PopupState state, Action<PopupState> handler)
    {
        (var before, CurrentPopupState) = (CurrentPopupState, state);
        try
        {
            handler(before);
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
            Object.Destroy();
        }
    }

    /// <summary>A separate component, so that nothing depends on subclasses calling their base.</summary>
    sealed class Lifetime(Popup popup) : Component
    {
        protected override void Wake()
        {
            // While the popup closes, the key does nothing, and nothing below gets it.
            popup.backButtonReceiver.Setup(() =>
            {
                if (!popup.IsClosed) popup.onCloseButton();
            });
            popup.Arrived();
        }

        protected override void Start()
        {
            if (popup.CurrentPopupState == PopupState.Created) popup.Show();
        }

        protected override void Destroyed()
        {
            popup.CurrentPopupState = PopupState.Closed;
            if (!Game.IsQuitting) popup.SendHideEvent();
            Events.Tell(popup.DestroyedEvent, popup);
        }
    }
}
