namespace Spindrift.Framework;

/// <summary>
/// A part of the screen that is visible only in some states of the menus; see <see cref="BehaviourStates"/>. It fades in unscaled time.
/// </summary>
/// <param name="groups">The states in which it is visible, as indexes of <see cref="Gameplay.BehaviourElements"/>.</param>
public class UIDisplayElement(params int[] groups) : Component
{
    public float m_timeForShowElement = Motion.FadeTime, m_timeForHideElement = Motion.FadeTime;

    public int[] Groups = groups;

    protected bool _isVisible;

    CanvasGroup? _group;
    Routine? _change;
    bool _isOpen;

    public UIDisplayElement() : this([]) { }

    /// <summary>Raised when it has fully appeared.</summary>
    public event Action? OnElementOpenedAction;

    /// <summary>Raised when it has fully disappeared, or its scene has ended.</summary>
    public event Action? OnElementClosedAction;

    public bool BelongsTo(int group) => Array.IndexOf(Groups, group) >= 0;

    /// <summary>Hides the element. Only the first call has an effect.</summary>
    public void Initialization()
    {
        if (_group != null) return;
        _group = Object.Get<CanvasGroup>() ?? Object.AddNew<CanvasGroup>();
        _group.Alpha = 0;
        _group.Interactable = _group.BlocksTouches = false;
    }

    public void ShowElement()
    {
        if (!IsInitialized() || _isVisible) return;
        _isVisible = _isOpen = true;
        Change(Opening());
    }

    public void HideElement()
    {
        if (!IsInitialized() || !_isVisible) return;
        _isVisible = false;
        Change(Closing());
    }

    protected virtual IEnumerator ShowElementCoroutineProtected(CanvasGroup canvasGroup, float time) => Fade(canvasGroup, 1, time);

    protected override void Wake() => Initialization();

    protected override void Disable()
    {
        if (!_isOpen) return;
        _isVisible = false;
        _group!.Alpha = 0;
        Close();
    }

    /// <summary>Fades from the present opacity, in unscaled time. The duration applies to a complete fade.</summary>
    protected internal static IEnumerator Fade(CanvasGroup group, float alpha, float seconds)
    {
        do
        {
            yield return null;
            var step = seconds > 0 ? Time.UnscaledDelta / seconds : 1;
            group.Alpha = Math.Clamp(alpha, group.Alpha - step, group.Alpha + step);
        }
        while (group.Alpha != alpha);
    }

    IEnumerator Opening()
    {
        _group!.Interactable = _group.BlocksTouches = true;
        yield return ShowElementCoroutineProtected(_group, m_timeForShowElement);
        Events.Tell(OnElementOpenedAction);
    }

    IEnumerator Closing()
    {
        // Stays interactable, as its buttons would otherwise look disabled while they fade.
        _group!.BlocksTouches = false;
        yield return Fade(_group, 0, m_timeForHideElement);
        Close();
    }

    void Close()
    {
        _isOpen = false;
        _group!.Interactable = _group.BlocksTouches = false;
        Events.Tell(OnElementClosedAction);
    }

    void Change(IEnumerator steps)
    {
        _change?.Stop();
        _change = Run(steps);
    }

    bool IsInitialized()
    {
        if (_group != null) return true;
        Log.Error("This element wasn't initialization.", this);
        return false;
    }
}
