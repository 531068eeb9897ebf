namespace Spindrift.Framework;

/// <summary>
/// The opening and closing of windows and popups: they fade and scale in, block touches to what is behind them, and fade out.
/// </summary>
sealed class Appearance
{
    /// <summary>Seconds before touches are accepted, so that a tap intended for something else does not press a button.</summary>
    const float TouchesAfter = 0.25f, TouchesAfterRun = 0.8f;

    readonly CanvasGroup _group, _touches = new() { BlocksTouches = false };
    readonly SceneObject _content;
    readonly bool _pops;

    /// <summary>Adds the layout to the owner, invisible.</summary>
    /// <param name="tappedBeside">Receives taps outside the layout.</param>
    internal Appearance(SceneObject owner, SceneObject layout, bool isFullScreen, Component? tappedBeside = null, bool covers = true)
    {
        _pops = !isFullScreen;
        _group = owner.Get<CanvasGroup>() ?? owner.AddNew<CanvasGroup>();
        Set(isShown: false);
        _content = new SceneObject("Content", isFullScreen ? Box.Fill() : Box.Of(Screen.CanvasWidth, Screen.CanvasHeight)) { layout };
        var touched = new SceneObject("Touches", Box.Fill()) { _touches };
        if (tappedBeside != null && !isFullScreen) touched.Add(tappedBeside.In(Box.Fill()));
        touched.Add(_content);
        if (covers) owner.Add(new Image { Color = Color.Clear }.In(Box.Fill()));
        owner.Add(touched);
    }

    /// <summary>Whether touches are accepted. Otherwise they are blocked, but buttons do not look disabled.</summary>
    internal bool TakesTouches { set => _touches.BlocksTouches = value; }

    /// <summary>Shows or hides the window without animation.</summary>
    internal void Set(bool isShown)
    {
        _group.Alpha = isShown ? 1 : 0;
        _group.Interactable = _group.BlocksTouches = isShown;
    }

    /// <summary>Shows the window. Ends when touches should be accepted.</summary>
    /// <param name="endsRun">Whether a finger may still be buying upgrades, and must press nothing here.</param>
    internal IEnumerator Appear(bool endsRun = false)
    {
        if (_pops) _content.PopIn();
        _group.Interactable = _group.BlocksTouches = true;
        TakesTouches = false;
        var shown = Time.UnscaledNow;
        yield return UIDisplayElement.Fade(_group, 1, Motion.FadeTime);
        while (Time.UnscaledNow < shown + (endsRun ? TouchesAfterRun : TouchesAfter)) yield return null;
    }

    internal IEnumerator Disappear()
    {
        TakesTouches = false;
        return UIDisplayElement.Fade(_group, 0, Motion.FadeTime);
    }
}
