namespace Spindrift.Lobby;

/// <summary>
/// A button that a feature adds to the lobby. <see cref="LobbyIcons"/> gives it the usual look, and <see cref="LobbyIconContainerManager"/>
/// a place. Subclasses that override <see cref="Destroyed"/> must call the base method.
/// </summary>
public class BaseLobbyIcon : Component
{
    public LobbyIconContainerManager.Panel panel;

    /// <summary>The position among the icons already in the panel; 0 is the top. By default the icon is added at the end.</summary>
    public int priorityInPanel = int.MaxValue;

    public TimerViewLogic? timerView;

    /// <summary>Plays the animations of the icon. When null, the component on the icon's own object is used.</summary>
    public AbstractAnimatableBehaviour? animatable;

    Action? _onClickCallback, _onAnimateCallback;
    int _animations;

    public event Action<BaseLobbyIcon>? OnButtonClicked, OnHide, OnShow, OnDestroyEvent;

    protected ITimer? timer { get; private set; }

    protected bool closeOnTimeOut { get; private set; }

    /// <param name="timer">Null leaves the timer view as it is.</param>
    /// <param name="closeOnTimeOut">Whether the icon hides when the timer ends, or at once if the timer is not running.</param>
    public void Init(Action? callback, ITimer? timer = null, bool closeOnTimeOut = true)
    {
        this.timer?.TimeOutEvent -= OnTimeOut;
        (_onClickCallback, this.timer, this.closeOnTimeOut) = (callback, timer, closeOnTimeOut);
        if (timer is null) return;
        if (closeOnTimeOut && timer.IsActive) timer.TimeOutEvent += OnTimeOut;
        else if (closeOnTimeOut) Hide();
        timerView?.Init(timer);
    }

    /// <summary>Shows the icon, unless its time is over. It appears at the end of the frame, or once all popups have closed.</summary>
    public virtual void Show()
    {
        if (IsDestroyed || (closeOnTimeOut && timer is { IsActive: false })) return;
        Object.ActiveSelf = true;
        Events.Tell(OnShow, this);
    }

    /// <summary>Hides the icon. The others close the gap, but it still counts against the capacity of its panel.</summary>
    public virtual void Hide()
    {
        if (IsDestroyed) return;
        Object.ActiveSelf = false;
        Events.Tell(OnHide, this);
        Answer();
    }

    public virtual void OnButtonClick()
    {
        Events.Tell(OnButtonClicked, this);
        _onClickCallback?.Invoke();
    }

    /// <param name="onAnimateCallback">Called once: when the animation ends or is interrupted, or at once if it cannot be played.</param>
    /// <param name="additionalParameters">Not used here; meant for subclasses.</param>
    public virtual void Animate(string animationName, Action? onAnimateCallback = null, object?[]? additionalParameters = null)
    {
        Answer();
        if (IsDestroyed || !Object.ActiveSelf || (animatable ??= Object.Get<AbstractAnimatableBehaviour>()) is not { } player)
        {
            onAnimateCallback?.Invoke();
            return;
        }
        var turn = ++_animations;
        _onAnimateCallback += onAnimateCallback;
        player.AddAnimationCallback(Ended, animationName);
        player.StartAnimation(animationName);

        void Ended()
        {
            if (turn == _animations) OnAnimationComplete();
        }
    }

    public virtual void OnAnimationComplete() => Answer();

    protected virtual void OnTimeOut(ITimer timer)
    {
        timer.TimeOutEvent -= OnTimeOut;
        Hide();
    }

    protected override void Destroyed()
    {
        timer?.TimeOutEvent -= OnTimeOut;
        Events.Tell(OnDestroyEvent, this);
    }

    void Answer()
    {
        (var waiting, _onAnimateCallback) = (_onAnimateCallback, null);
        Events.Tell(waiting);
    }
}
