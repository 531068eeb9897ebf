using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Darkens everything except one button and blocks all other touches. The lobby's overlay is <see cref="Current"/>.</summary>
public sealed class TutorialOverlay : TutorialCue, ITouchFilter, IBackReceiver
{
    /// <summary>How much larger the hole is when it appears.</summary>
    const float Wider = 150;

    /// <summary>The width by which neighbouring buttons, such as tabs, may overlap.</summary>
    const float Overlap = 8;

    readonly Spotlight _spotlight;
    Rect _hole;

    public TutorialOverlay() : this(new Spotlight(Callout.Radius)) { }

    TutorialOverlay(Spotlight spotlight) : base(spotlight.Object) => _spotlight = spotlight;

    public static TutorialOverlay? Current => TutorialSystem.Current?.m_tutorialOverlay;

    protected override float ShowTime => 0.5f;

    /// <param name="targetButton">A button or a part of one.</param>
    /// <param name="textKey">The text key of the speech bubble; null for none.</param>
    public void ShowTutorialOverlay(SceneObject targetButton, Action? onCompleteCallback, bool useArrow, string? textKey = null) =>
        Show(targetButton, onCompleteCallback, useArrow, textKey);

    public void HideTutorialOverlay() => Hide();

    /// <summary>Whether the overlay blocks a touch at that pixel.</summary>
    public bool IsRaycastLocationValid(Vector2 screenPoint) =>
        !IsWaiting || Target.Live()?.Box is not { } box || box.FromScreen(screenPoint) is not { } at
        || !box.Rect.Grown(-Overlap).Contains(at);

    bool ITouchFilter.Takes(Vector2 pixel) => IsRaycastLocationValid(pixel);

    /// <summary>Blocks the back key. If the highlighted button closes a window, the key presses it.</summary>
    bool IBackReceiver.Back()
    {
        if (Target.Live() is not { } target || TutorialTargets.IsCovered(target)) return false;
        var isClose = TutorialTargets.ButtonOf(target) is PushButton { Icon: Icons.Close };
        if (isClose && IsWaiting) Pointers.Current.Tap(target.Box!.OnScreen.Centre);
        return true;
    }

    protected override void Enable() => BackKey.Add(this);

    protected override void Disable() => BackKey.Remove(this);

    protected override void Animate(float shown, Rect? area)
    {
        _hole = area ?? _hole;
        _spotlight.Spare(_hole.Grown(Wider * (1 - shown) * (1 - shown)));
        Callout.Group.Alpha = shown;
        Callout.Bubble.Object.Scale = new Vector3(0.6f + 0.4f * Motion.Overshoot.At(shown));
    }
}
