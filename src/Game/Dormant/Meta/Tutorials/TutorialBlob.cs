namespace Spindrift.Dormant;

/// <summary>A hint that stays until it is closed by its button, by the back key or with its object. The callback is called once.</summary>
public sealed class TutorialBlob : Component, IBackButtonReceiver
{
    public required TextOfKey localize;
    public AwaitableButtonLocker? closeButton;
    public SceneObject? additionalDark, parentForTutorialObject;

    /// <summary>Objects to show or hide if there is no action for that.</summary>
    public OnOffObjects? showObjects;

    public AbstractAsyncAction? showAction, hideAction;
    public bool setupBackBtn = true, lockGui = true;

    Action? callback;
    bool _isChanging, _holdsLock;

    /// <summary>Whether the hint is visible. Changes when showing or hiding has finished.</summary>
    public bool IsVisible { get; private set; }

    /// <param name="localizationKey">Key of the text; empty to hide the hint.</param>
    /// <param name="callback">Called when the hint is closed. Without one there is no button.</param>
    public void Init(string? localizationKey, bool showAdditionalDark, Action? callback)
    {
        this.callback = callback;
        if (setupBackBtn) BackKey.Add(this);
        additionalDark?.ActiveSelf = showAdditionalDark;
        closeButton?.Object.ActiveSelf = callback != null;
        SetActive(!string.IsNullOrEmpty(localizationKey));
        if (!string.IsNullOrEmpty(localizationKey)) localize.SetKey(localizationKey);
    }

    public void SetActive(bool value)
    {
        if (IsOn) Run(SetActiveAsync(value));
    }

    public void SetLockGUIStatus(bool value) => lockGui = value;

    public void SetTutorialObject(ITutorialObject tutorial)
    {
        var (o, scale) = (tutorial.SceneNode, tutorial.SceneNode.Scale);
        o.SetParent(parentForTutorialObject ?? Object);
        o.Scale = scale;
    }

    public bool BackButtonReceive()
    {
        if (IsVisible && !_isChanging) closeButton?.Click();
        return true;
    }

    public void OnCLoseButton()
    {
        BackKey.Remove(this);
        closeButton.Live()?.Object.ActiveSelf = false;
        CallCallback();
    }

    public void CallCallback()
    {
        (var done, callback) = (callback, null);
        if (!Game.Current.IsQuitting) Events.Tell(done);
    }

    protected override void Wake() => closeButton?.Init(OnCLoseButtonCoroutine);

    protected override void Disable()
    {
        EndChange(isVisible: false);
        OnCLoseButton();
    }

    IEnumerator OnCLoseButtonCoroutine()
    {
        yield return SetActiveAsync(false);
        OnCLoseButton();
    }

    IEnumerator SetActiveAsync(bool value)
    {
        while (_isChanging) yield return null;
        if (value == IsVisible) yield break;
        (_isChanging, _holdsLock) = (true, lockGui);
        if (_holdsLock) Resolver.Find<IUILocker>()?.LockGui(isInvisibleLocker: true);
        if ((value ? showAction : hideAction) is { } action) yield return action.Do();
        else showObjects?.SetStatus(value);
        EndChange(value);
    }

    void EndChange(bool isVisible)
    {
        if (_holdsLock) Resolver.Find<IUILocker>()?.UnlockGui(isInvisibleLocker: true);
        (_isChanging, _holdsLock, IsVisible) = (false, false, isVisible);
    }
}
