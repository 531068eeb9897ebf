namespace Spindrift.Framework;

/// <summary>
/// Base of popups with the usual animations and sound, written as a class with a method for its layout and others for its behaviour. Its
/// feature adds it with <see cref="PopupsList.Add{T}"/>. Animations run one after the other, and each event is raised when its animation
/// has ended. It has no canvas of its own, since icons that fly out of it must survive it.
/// </summary>
public abstract class PlinthUIPopup : Popup, ILocalCoroutineRunner
{
    public const string POPUP_SHOW_SOUND_GROUP = SoundNames.PopupShow, POPUP_HIDE_SOUND_GROUP = SoundNames.PopupClose;

    /// <summary>Replaces the usual animations. A missing one takes no time.</summary>
    public PopupTweenController? tweenController;

    /// <summary>The object that these animations move; null for the whole popup.</summary>
    public EngineObject? tweenTarget;

    public bool playShowSound = true, playHideSound = true;

    readonly Queue<(bool Appears, bool IsSeen, Action Done)> _moves = [];
    Appearance _look = null!;
    bool _hasBegun, _hasAppeared, _isHiding;

    public Component Sceneborne => this;

    protected virtual string PopupShowSound => POPUP_SHOW_SOUND_GROUP;

    protected virtual string PopupCloseSound => POPUP_HIDE_SOUND_GROUP;

    /// <inheritdoc cref="UIDisplayWindow.IsFullScreen"/>
    protected virtual bool IsFullScreen => false;

    internal override bool IsAppearing => base.IsAppearing || (_moves.Count > 0 && !_hasAppeared);

    /// <inheritdoc cref="UIDisplayWindow.Layout"/>
    protected abstract SceneObject Layout();

    /// <summary>Called when the popup has fully appeared, for the first time or after being covered.</summary>
    protected virtual void OnPopupAppeared()
    {
        if (_hasAppeared) SendResumeEvent();
        else SendShowEvent();
    }

    private protected sealed override void Build() =>
        _look = new Appearance(Object, Layout(), IsFullScreen, tappedBeside: new ActivePopupCloserPlinthUI { Only = this });

    private protected sealed override void Arrived()
    {
        if (tweenController is null || tweenController.appAnim != null) ShowAction();
    }

    protected override void onShow(PopupState prevState)
    {
        if (prevState == PopupState.Created) ShowAction();
    }

    protected override void onPause(PopupState prevState)
    {
        if (prevState is not (PopupState.Paused or PopupState.Closed)) Move(appears: false, isSeen: true, OnPopupHidden);
    }

    protected override void onResume(PopupState prevState)
    {
        if (prevState == PopupState.Resumed || _isHiding) return;
        Object.ActiveSelf = true;
        Move(appears: true, isSeen: true, Appeared);
    }

    protected override void onHide(PopupState prevState, bool isSilent)
    {
        if (_isHiding) return;
        _isHiding = true;
        _look.TakesTouches = false;
        if (isSilent)
        {
            _moves.Clear();
            SendHideEvent();
            return;
        }
        Move(appears: false, isSeen: prevState != PopupState.Paused, OnHideAnimComplete);
        if (playHideSound && Resolver.Find<SceneLoaderManager>() is not { sceneLoading: true })
            AudioManager.Instance?.SoundController.Play(PopupCloseSound);
    }

    void ShowAction()
    {
        if (_hasBegun) return;
        _hasBegun = true;
        Move(appears: true, isSeen: true, Appeared);
        if (playShowSound) AudioManager.Instance?.SoundController.Play(PopupShowSound);
    }

    void Appeared()
    {
        _look.TakesTouches = CurrentPopupState is PopupState.Created or PopupState.Resumed;
        Events.Tell(OnPopupAppeared);
        _hasAppeared = true;
    }

    void OnPopupHidden()
    {
        if (CurrentPopupState != PopupState.Resumed) Object.ActiveSelf = false;
        SendPauseEvent();
    }

    void OnHideAnimComplete()
    {
        _moves.Clear();
        SendHideEvent();
        Object.Destroy();
    }

    void Move(bool appears, bool isSeen, Action done)
    {
        _moves.Enqueue((appears, isSeen, done));
        // Not on the popup itself, which is deactivated while it is paused.
        if (_moves.Count == 1) CoroutineRunner.ImmortalInstance?.Run(Moving());
    }

    IEnumerator Moving()
    {
        var (appears, isSeen, done) = _moves.Peek();
        var witness = new Witness();
        if (isSeen) yield return witness.Follow(Movement(appears));
        if (witness.Fault is { } fault) Log.Exception(fault, this);
        if (IsDestroyed || _moves.Count == 0) yield break;
        Events.Tell(done);
        if (_moves.TryDequeue(out _) && _moves.Count > 0) yield return Moving();
    }

    IEnumerator Movement(bool appears)
    {
        _look.TakesTouches = false;
        if (tweenController is null)
        {
            yield return appears ? _look.Appear() : _look.Disappear();
            yield break;
        }
        if (appears) _look.Set(isShown: true);
        if ((appears ? tweenController.appAnim : tweenController.disappAnim) is not { } tweener) yield break;
        var tween = tweener.TweenAnother(tweenTarget ?? Object);
        while (tween.KeepsWaiting && Object.Active) yield return null;
    }
}
