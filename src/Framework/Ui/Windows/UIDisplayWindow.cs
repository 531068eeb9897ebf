namespace Spindrift.Framework;

/// <summary>
/// Base of windows, each written as a class with a method for its layout and others for its behaviour. A window is built when first shown,
/// and kept; its object is inactive while it is closed. The back key closes the top window, unless that is an
/// <see cref="IWindowBackHandler"/>.
/// </summary>
public abstract class UIDisplayWindow : Component, IUIDisplayWindow, IBackReceiver
{
    Appearance? _look;
    PopupBlackout? _dark;
    BehaviourMenuWindows _windows = null!;
    Routine? _change;

    /// <summary>Raised when the window has fully opened.</summary>
    public event IUIDisplayWindow.WindowOpenedActionEvent? OnWindowOpenedAction;

    /// <summary>Raised when the window has fully closed, by a button, the back key or the end of its scene.</summary>
    public event IUIDisplayWindow.WindowClosedActionEvent? OnWindowClosedAction;

    /// <summary>Whether it is visible, from the start of opening to the end of closing.</summary>
    public bool isVisible { get; private set; }

    /// <summary>Whether it is closing but still visible.</summary>
    public bool IsHiding { get; private set; }

    /// <summary>The index under which it was shown.</summary>
    public int Index { get; private set; }

    /// <summary>Whether to wait until other windows of this kind have closed.</summary>
    public virtual bool UsesQueue => false;

    protected virtual bool PausesGame => false;

    /// <summary>Whether it fills the whole screen. It then neither dims the background nor scales in.</summary>
    protected virtual bool IsFullScreen => false;

    /// <summary>Whether it opens when a run has just ended. It then waits longer before it accepts touches.</summary>
    protected virtual bool EndsRun => false;

    /// <summary>
    /// For a full-screen window that is mostly empty: whether the area outside its layout stays bright and touchable. It opens behind all
    /// others, and the back key is for them first.
    /// </summary>
    protected virtual bool LeavesScreenInUse => false;

    /// <summary>
    /// Builds the window's content. Positions refer to the reference screen of 1080 x 1920 in the middle of the window; a full-screen
    /// window gets the entire screen.
    /// </summary>
    protected abstract SceneObject Layout();

    /// <summary>Called before the window appears: update its content, and subscribe to events.</summary>
    protected virtual void OpenedElement() { }

    /// <summary>Called after closing, exactly once for each <see cref="OpenedElement"/>.</summary>
    protected virtual void ClosedElement() { }

    /// <summary>Builds the window, invisible. Only the first call has an effect.</summary>
    public void Initialization(BehaviourMenuWindows windows, int index)
    {
        if (_look != null) return;
        _look = new Appearance(Object, Layout(), IsFullScreen, covers: !LeavesScreenInUse);   // first, as the layout may throw
        (_windows, Index) = (windows, index);
    }

    /// <summary>Shows the window in front of all others, unless it <see cref="LeavesScreenInUse"/>.</summary>
    public void ShowWindow()
    {
        if (!IsInitialized()) return;
        if (IsHiding) Close();
        if (isVisible) return;
        Object.SiblingIndex = LeavesScreenInUse ? 0 : int.MaxValue;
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
        if (Object.Active) Change(Closing());       // otherwise its scene is ending, which closes it
    }

    bool IBackReceiver.Back()
    {
        if (LeavesScreenInUse && OpenPopups.Current.TopWindow != null) return false;
        if (IsHiding) return true;
        if (Object.Get<IWindowBackHandler>() is { } handler) handler.HandleBack();
        else HideWindow();
        return true;
    }

    /// <summary>A window also counts as closed when its scene ends or its object is deactivated.</summary>
    protected sealed override void Disable() => Close();

    IEnumerator Opening()
    {
        yield return _look!.Appear(EndsRun);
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
