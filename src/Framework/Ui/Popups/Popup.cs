namespace Spindrift.Framework;

public interface IPopup
{
    string Name { get; }
}

/// <summary>
/// A screen on the stack of the <see cref="PopupManager"/>, made for one showing. Nearly all derive from <see cref="PlinthUIPopup"/>.
/// The engine's hooks are free for subclasses; whatever they do or throw there, the popup shows, closes and says so.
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

    /// <summary>It is dark behind it while it is on top.</summary>
    public bool _blackout = true;

    /// <summary>A tap beside it counts as its close button.</summary>
    public bool _collider = true;

    protected readonly BackButtonReceiver backButtonReceiver = new();

    IUIDisplayWindow.WindowOpenedActionEvent? _opened;
    IUIDisplayWindow.WindowClosedActionEvent? _closed;
    bool _isPrepared, _hasSaidHidden;

    public event Action<Popup>? showPopupEventHandler, resumePopupEventHandler, pausePopupEventHandler;

    /// <summary>Once, whatever has closed it; also when it was destroyed instead.</summary>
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

    /// <summary>Seconds for which the dark stays after it was closed.</summary>
    public virtual float PreHideDelay => 0;

    public virtual bool CloseOnSceneChanged => true;

    public virtual bool CanBeClosed => IsReadyToClose(isOpenNewPopup: false, isCloseButton: false);

    /// <summary>Input stays locked for so long.</summary>
    internal virtual bool IsAppearing => CurrentPopupState == PopupState.Created;

    /// <summary>What its opener has to tell it, before its first frame. Each class says what stands at which position.</summary>
    public virtual void ObjectiveInit(params object?[]? objects) { }

    public virtual void onCloseButtonWithOpenNewPopup() => ClosePopup(isOpenNewPopup: true, isCloseButton: true);

    /// <summary>Also the back key, and a tap beside it.</summary>
    public virtual void onCloseButton() => ClosePopup(isOpenNewPopup: false, isCloseButton: true);

    public virtual bool IsReadyToClose(bool isOpenNewPopup, bool isCloseButton) => true;

    /// <param name="isOpenNewPopup">Another is about to open: the dark stays, and the popup below does not come back.</param>
    public void ClosePopup(bool isOpenNewPopup = false, bool isCloseButton = false)
    {
        if (IsReadyToClose(isOpenNewPopup, isCloseButton)) Resolver.Find<IPopupManager>()?.ClosePopup(this, isOpenNewPopup);
    }

    public void Show() => Become(PopupState.Resumed, onShow);

    public void pause() => Become(PopupState.Paused, onPause);

    public void resume() => Become(PopupState.Resumed, onResume);

    public void hide(bool isSilent) => Become(PopupState.Closed, before => onHide(before, isSilent));

    void IUIDisplayWindow.HideWindow() => ClosePopup();

    /// <summary>Builds it. The factory asks before it wakes, so that one which cannot be built never gets onto the stack.</summary>
    internal void Prepare()
    {
        if (_isPrepared) return;
        _isPrepared = true;
        Build();
        backButtonReceiver.PassesOn = () => CurrentPopupState is PopupState.Paused or PopupState.Closed;
        Object.Add(backButtonReceiver);
        Object.Add(new Lifetime(this));
    }

    internal void BringToFront()
    {
        Object.SiblingIndex = int.MaxValue;
        backButtonReceiver.BringToFront();
    }

    private protected virtual void Build() { }

    /// <summary>It is in the scene; its first frame is still to come.</summary>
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

    /// <summary>A popup that fails halfway from one state to the next might stay in the player's way for good, so it goes.</summary>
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

    /// <summary>A component of its own, so that nothing depends on a subclass calling its base.</summary>
    sealed class Lifetime(Popup popup) : Component
    {
        protected override void Wake()
        {
            popup.backButtonReceiver.Setup(popup.onCloseButton);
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
