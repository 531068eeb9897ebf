using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Brings the parts of a screen in one after the other: hide them all, then let each come with a delay of its own.</summary>
public static class PopupIntroAnimation
{
    public const float DefaultDuration = 0.8f, DefaultFromScale = 0.9f;

    public static void Hide(CanvasGroup? group, float fromScale = DefaultFromScale)
    {
        if (!Life.Alive(group)) return;
        group.Object.CancelTweens();
        group.Object.Scale = new Vector3(fromScale);
        (group.Alpha, group.Interactable, group.BlocksTouches) = (0, false, false);
    }

    /// <summary>It takes touches once it is all there. Without a group it is done at once.</summary>
    /// <param name="fromScale">Changes nothing: it grows from the size that <see cref="Hide"/> gave it.</param>
    public static void FadeScaleIn(
        CanvasGroup? group, float delay, float duration = DefaultDuration, float fromScale = DefaultFromScale, Action? onComplete = null)
    {
        if (!Life.Alive(group))
        {
            onComplete?.Invoke();
            return;
        }
        group.FadeTo(1, duration).After(delay).Ease(Ease.SineOut).Unscaled().Then(() => group.Interactable = group.BlocksTouches = true);
        group.Object.ScaleTo(1, duration).After(delay).Ease(Ease.SineOut).Unscaled().Done = onComplete;
    }
}
