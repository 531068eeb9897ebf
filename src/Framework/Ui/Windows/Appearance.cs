namespace Spindrift.Framework;

/// <summary>How windows and popups come and go: they fade and pop in, keep touches from what lies behind, and fade out.</summary>
sealed class Appearance
{
    /// <summary>A finger that was on its way when it appeared presses nothing there.</summary>
    const float TouchesAfter = 0.25f;

    readonly CanvasGroup _group, _touches = new() { BlocksTouches = false };
    readonly SceneObject _content;
    readonly bool _pops;

    /// <summary>Puts the layout onto the owner, invisible.</summary>
    /// <param name="tappedBeside">Gets the taps that miss the layout.</param>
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

    /// <summary>Off, it swallows them; its buttons do not turn grey.</summary>
    internal bool TakesTouches { set => _touches.BlocksTouches = value; }

    /// <summary>At once.</summary>
    internal void Set(bool isShown)
    {
        _group.Alpha = isShown ? 1 : 0;
        _group.Interactable = _group.BlocksTouches = isShown;
    }

    /// <summary>Ends when it is time to take touches.</summary>
    internal IEnumerator Appear()
    {
        if (_pops) _content.PopIn();
        _group.Interactable = _group.BlocksTouches = true;
        TakesTouches = false;
        var shown = Time.UnscaledNow;
        yield return UIDisplayElement.Fade(_group, 1, Motion.FadeTime);
        while (Time.UnscaledNow < shown + TouchesAfter) yield return null;
    }

    internal IEnumerator Disappear()
    {
        TakesTouches = false;
        return UIDisplayElement.Fade(_group, 0, Motion.FadeTime);
    }
}
