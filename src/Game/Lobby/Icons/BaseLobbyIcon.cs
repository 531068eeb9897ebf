namespace Spindrift.Lobby;

/// <summary>
/// A button that a feature hangs into the lobby. <see cref="LobbyIcons"/> gives it the usual look, the
/// <see cref="LobbyIconContainerManager"/> a place. Subclasses that override <see cref="Destroyed"/> call their base.
/// </summary>
public class BaseLobbyIcon : Component
{
    public LobbyIconContainerManager.Panel panel;

    /// <summary>Its place among those that are there when it comes; 0 is the top. Unless told, it comes last.</summary>
    public int priorityInPanel = int.MaxValue;

    public TimerViewLogic? timerView;

    /// <summary>Without one, that on its object.</summary>
    public AbstractAnimatableBehaviour? animatable;

    Action? _onClickCallback, _onAnimateCallback;
    int _animations;

    public event Action<BaseLobbyIcon>? OnButtonClicked, OnHide, OnShow, OnDestroyEvent;

    protected ITimer? timer { get; private set; }

    protected bool closeOnTimeOut { get; private set; }

    /// <param name="timer">Null leaves the timer view as it is.</param>
    /// <param name="closeOnTimeOut">It hides when the timer ends, and at once if that is not running.</param>
    public void Init(Action? callback, ITimer? timer = null, bool closeOnTimeOut = true)
    {
        this.timer?.TimeOutEvent -= OnTimeOut;
        (_onClickCallback, this.timer, this.closeOnTimeOut) = (callback, timer, closeOnTimeOut);
        if (timer is null) return;
        if (closeOnTimeOut && timer.IsActive) timer.TimeOutEvent += OnTimeOut;
        else if (closeOnTimeOut) Hide();
        timerView?.Init(timer);
    }

    /// <summary>Not once its time is over. It is seen at the end of the frame, or when the popups have closed.</summary>
    public virtual void Show()
    {
        if (IsDestroyed || (closeOnTimeOut && timer is { IsActive: false })) return;
        Object.ActiveSelf = true;
        Events.Tell(OnShow, this);
    }

    /// <summary>The others close up, but it still counts against the capacity of its panel.</summary>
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

    /// <param name="onAnimateCallback">Called once: at the end, when the icon goes or plays another, or at once if it cannot play.</param>
    /// <param name="additionalParameters">For subclasses.</param>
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
