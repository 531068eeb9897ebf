using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Darkens everything but one button, and lets nothing else be pressed. The lobby's is <see cref="Current"/>.</summary>
public sealed class TutorialOverlay : TutorialCue, ITouchFilter, IBackReceiver
{
    /// <summary>The hole closes in from so much further out.</summary>
    const float Wider = 150;

    /// <summary>Neighbours, such as two tabs, may overlap by so much.</summary>
    const float Overlap = 8;

    readonly Spotlight _spotlight;
    Rect _hole;

    public TutorialOverlay() : this(new Spotlight(Callout.Radius)) { }

    TutorialOverlay(Spotlight spotlight) : base(spotlight.Object) => _spotlight = spotlight;

    public static TutorialOverlay? Current => TutorialSystem.Current?.m_tutorialOverlay;

    protected override float ShowTime => 0.5f;

    /// <param name="targetButton">A button, or a part of one.</param>
    /// <param name="textKey">What the bubble says, if there is to be one.</param>
    public void ShowTutorialOverlay(SceneObject targetButton, Action? onCompleteCallback, bool useArrow, string? textKey = null) =>
        Show(targetButton, onCompleteCallback, useArrow, textKey);

    public void HideTutorialOverlay() => Hide();

    /// <summary>Whether the overlay takes a touch there.</summary>
    public bool IsRaycastLocationValid(Vector2 screenPoint) =>
        !IsWaiting || Target.Live()?.Box is not { } box || box.FromScreen(screenPoint) is not { } at
        || !box.Rect.Grown(-Overlap).Contains(at);

    bool ITouchFilter.Takes(Vector2 pixel) => IsRaycastLocationValid(pixel);

    /// <summary>The key leads nowhere else, but where the button closes a window it is that button.</summary>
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
