namespace Spindrift.Framework;

/// <summary>
/// A window: a class of its own with its layout in one method and its behaviour in the others. It is built when it is first shown and
/// kept; while it is closed its object is switched off. The back key closes the topmost one, unless that is an
/// <see cref="IWindowBackHandler"/>.
/// </summary>
public abstract class UIDisplayWindow : Component, IUIDisplayWindow, IBackReceiver
{
    Appearance? _look;
    PopupBlackout? _dark;
    BehaviourMenuWindows _windows = null!;
    Routine? _change;

    /// <summary>It has opened completely.</summary>
    public event IUIDisplayWindow.WindowOpenedActionEvent? OnWindowOpenedAction;

    /// <summary>It has closed completely, whatever closed it: a button, the back key, or the end of its scene.</summary>
    public event IUIDisplayWindow.WindowClosedActionEvent? OnWindowClosedAction;

    /// <summary>From the first moment of its appearance until it has closed completely.</summary>
    public bool isVisible { get; private set; }

    /// <summary>It is still visible, and on its way out.</summary>
    public bool IsHiding { get; private set; }

    /// <summary>The index under which it was shown.</summary>
    public int Index { get; private set; }

    /// <summary>Waits until the other windows of this kind have closed.</summary>
    public virtual bool UsesQueue => false;

    /// <summary>The game stands still while it is open.</summary>
    protected virtual bool PausesGame => false;

    /// <summary>Covers the whole screen: it neither dims what lies behind nor pops up.</summary>
    protected virtual bool IsFullScreen => false;

    /// <summary>Of a full screen that is mostly empty: what lies beside its layout stays bright and takes touches.</summary>
    protected virtual bool LeavesScreenInUse => false;

    /// <summary>
    /// What the window shows. Places count on the reference screen of 1080 x 1920, which stands in the middle of the window;
    /// a full screen's content gets the whole of it.
    /// </summary>
    protected abstract SceneObject Layout();

    /// <summary>It is about to appear: fill in what has changed, listen to what matters meanwhile.</summary>
    protected virtual void OpenedElement() { }

    /// <summary>It has closed. Called once for each <see cref="OpenedElement"/>, come what may.</summary>
    protected virtual void ClosedElement() { }

    /// <summary>Builds the window, invisible. Only the first call counts.</summary>
    public void Initialization(BehaviourMenuWindows windows, int index)
    {
        if (_look != null) return;
        _look = new Appearance(Object, Layout(), IsFullScreen, covers: !LeavesScreenInUse);   // a layout that fails leaves nothing behind
        (_windows, Index) = (windows, index);
    }

    /// <summary>Brings it in front of the others.</summary>
    public void ShowWindow()
    {
        if (!IsInitialized()) return;
        if (IsHiding) Close();
        if (isVisible) return;
        Object.SiblingIndex = int.MaxValue;
        Object.ActiveSelf = true;
        if (!IsOn) return;
        isVisible = true;
        BackKey.Add(this);
        if (!LeavesScreenInUse) OpenPopups.Current.Add(this);
        if (!IsFullScreen) (_dark = PopupBlackout.Under(Object.Parent!)).Hold(this, Object);
        if (PausesGame) Resolver.Find<ITimeScale>()?.Set(this, 0);
        Guarded(OpenedElement);
        if (isVisible && !IsHiding) Change(Opening());
    }

    public void HideWindow()
    {
        if (!IsInitialized() || !isVisible || IsHiding) return;
        IsHiding = true;
        if (Object.Active) Change(Closing());       // otherwise its scene is ending, and closes it
    }

    bool IBackReceiver.Back()
    {
        if (IsHiding) return true;
        if (Object.Get<IWindowBackHandler>() is { } handler) handler.HandleBack();
        else HideWindow();
        return true;
    }

    /// <summary>A window whose scene ends, or that is switched off from outside, counts as closed as well.</summary>
    protected sealed override void Disable() => Close();

    IEnumerator Opening()
    {
        yield return _look!.Appear();
        _look.TakesTouches = true;
        Events.Each(OnWindowOpenedAction, static listener => listener());
    }

    IEnumerator Closing()
    {
        _dark?.Release(this);
        yield return _look!.Disappear();
        Close();
    }

    void Close()
    {
        if (!isVisible) return;
        isVisible = IsHiding = false;
        _change?.Stop();
        _look!.Set(isShown: false);
        _dark?.Release(this);
        BackKey.Remove(this);
        OpenPopups.Current.Remove(this);
        Resolver.Find<ITimeScale>()?.Remove(this);
        Guarded(ClosedElement);
        Events.Each(OnWindowClosedAction, static listener => listener());
        if (!isVisible) Object.ActiveSelf = false;
        _windows.Closed(this);
    }

    void Change(IEnumerator steps)
    {
        _change?.Stop();
        _change = Run(steps);
    }

    bool IsInitialized()
    {
        if (_look != null) return true;
        Log.Error("This window wasn't initialization.", this);
        return false;
    }

    void Guarded(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }
}
