using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Lets the parts of a screen appear one after the other. First hide them all, then show each with its own delay.</summary>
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

    /// <summary>
    /// Fades and scales a part in. It accepts touches once it is fully visible. Without a canvas group, only the callback runs.
    /// </summary>
    /// <param name="fromScale">Not used: it grows from the size set by <see cref="Hide"/>.</param>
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
