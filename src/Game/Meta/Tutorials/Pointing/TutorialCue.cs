namespace Spindrift.Meta;

/// <summary>
/// Points at a button until it is pressed or disappears, and hides while a window covers it. Works while the game is paused. The callback
/// is called exactly once per target.
/// </summary>
public abstract class TutorialCue : Component
{
    protected const float HideTime = 0.25f;

    readonly CanvasGroup _canvasGroup = new() { Alpha = 0 };
    Button? _tutorialButton;
    Action? OnCompleteCallback;
    float _shown;
    bool _isHiding, _hasOpened;

    protected TutorialCue(params SceneObject[] behind) =>
        this.In(Box.Fill(), [.. behind, Callout.Object]).With(_canvasGroup).ActiveSelf = false;

    public event Action? OnTutorialOpenedAction, OnTutorialClosedAction;

    public SceneObject? Target { get; private set; }

    /// <summary>Whether it is completely visible and waits for the press.</summary>
    public bool IsWaiting => Target != null && !_isHiding && _shown >= 1;

    protected Callout Callout { get; } = new();

    protected abstract float ShowTime { get; }

    protected void Show(SceneObject target, Action? onComplete, bool useArrow, string? textKey)
    {
        Close();
        (Target, OnCompleteCallback, _tutorialButton) = (target, onComplete, TutorialTargets.ButtonOf(target));
        (_shown, _canvasGroup.Alpha, _isHiding, _hasOpened) = (0, 0, false, false);
        _tutorialButton?.Clicked += Press;
        Object.ActiveSelf = _canvasGroup.BlocksTouches = true;
        Callout.Bubble.Say(textKey);
        if (useArrow) Callout.Arrow.Show();
        else Callout.Arrow.Hide();
    }

    protected void Hide()
    {
        _isHiding = true;
        _tutorialButton?.Clicked -= Press;
        Callout.Arrow.Hide();
    }

    /// <param name="shown">The progress of appearing, from 0 to 1.</param>
    /// <param name="area">The highlighted area; null while hiding, as the target may no longer exist.</param>
    protected abstract void Animate(float shown, Rect? area);

    protected virtual void Pressed() { }

    protected override void LateUpdate()
    {
        if (Target is not { } target) return;
        if (!_isHiding && (!TutorialTargets.IsOnScreen(target) || _tutorialButton is not { Interactable: true })) Hide();
        var isCovered = !_isHiding && TutorialTargets.IsCovered(target);
        _shown = Math.Clamp(_shown + Time.UnscaledDelta / (_isHiding || isCovered ? -HideTime : ShowTime), 0, 1);
        (_canvasGroup.Alpha, _canvasGroup.BlocksTouches) = (_shown, !isCovered);
        Animate(_shown, _isHiding ? null : Callout.PlaceAt(target));
        if (_isHiding && _shown <= 0) Close();
        else if (IsWaiting && !_hasOpened)
        {
            _hasOpened = true;
            Events.Tell(OnTutorialOpenedAction);
        }
    }

    protected override void Destroyed()
    {
        if (!Game.Current.IsQuitting) Close();
    }

    void Press()
    {
        Hide();
        Pressed();
    }

    void Close()
    {
        if (Target is null) return;
        Hide();
        (var done, Target, _tutorialButton, OnCompleteCallback) = (OnCompleteCallback, null, null, null);
        Object.Live()?.ActiveSelf = false;
        Events.Tell(OnTutorialClosedAction);
        Events.Tell(done);
    }
}
