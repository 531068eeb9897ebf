namespace Spindrift.Framework;

/// <summary>Darkens the lobby around the object that a tutorial shows. It is destroyed after fading out.</summary>
public sealed class RectangleBlackOutController : Component
{
    const float ShortestDelay = 0.01f, ShortestLife = 0.1f;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "RectangleBlackOut");

    public required DimFace selfImage;

    /// <summary>Durations in seconds. Fades use unscaled time, the wait between them uses game time.</summary>
    public float forwardDuration, reverseDuration, delayBetweenPlay;

    public float minAlphaValue, maxAlphaValue = 1;

    /// <summary>Seconds until it fades out again if no callback was given. Less than 0.1 means never.</summary>
    public float instanceLifeTime = 0.15f;

    Routine? _play;
    Action? _waiting;

    public static SceneObject Build()
    {
        var dark = new DimFace { Color = Palette.Dim with { A = 0 } };
        return dark.In(Box.Fill()).Named(Link.shortName).With(new RectangleBlackOutController
        {
            selfImage = dark, forwardDuration = Motion.FadeTime, reverseDuration = Motion.FadeTime, maxAlphaValue = Palette.Dim.A,
        });
    }

    /// <summary>Keeps an object bright and touchable while it moves; null closes the hole.</summary>
    public void Spare(SceneObject? shown, float radius = 34)
    {
        var hole = selfImage.Object.Get<Hole>() ?? selfImage.Object.AddNew<Hole>();
        (hole.Shape, hole.Radius, hole.LetsTouchesThrough) = (shown, radius, true);
    }

    /// <param name="callback">Called when it is dark, or when the fade was interrupted. The overlay then stays until it is
    /// reversed.</param>
    public void PlayForward(Action? callback = null) =>
        Play(FadeIn(stay: callback is null && instanceLifeTime >= ShortestLife ? instanceLifeTime : null), callback);

    /// <param name="callback">Called immediately.</param>
    public void PlayReverse(Action? callback = null, float delay = 0)
    {
        Play(FadeOut(delay), null);
        Events.Tell(callback);
    }

    /// <param name="callback">Called when the fade-out starts.</param>
    public void PlayFullCycle(Action? callback = null) => Play(FadeIn(stay: delayBetweenPlay), callback);

    protected override void Disable() => Answer();

    /// <summary>Plays the steps, replacing those in progress.</summary>
    void Play(IEnumerator steps, Action? callback)
    {
        _play?.Stop();
        (var interrupted, _waiting) = (_waiting, callback);
        if (IsOn) _play = Run(steps);
        else Answer();
        Events.Tell(interrupted);
    }

    IEnumerator FadeIn(float? stay)
    {
        yield return Fade(maxAlphaValue, forwardDuration);
        if (stay is null)
        {
            Answer();
            yield break;
        }
        if (stay > 0) yield return Wait.Seconds(stay.Value);
        Answer();
        yield return FadeOut(0);
    }

    IEnumerator FadeOut(float delay)
    {
        if (delay >= ShortestDelay) yield return Wait.Seconds(delay);
        yield return Fade(minAlphaValue, reverseDuration);
        Object.Destroy();
    }

    /// <summary>Fades over at least one frame, so that callbacks are never called synchronously.</summary>
    IEnumerator Fade(float alpha, float duration)
    {
        var (from, elapsed) = (selfImage.Color.A, 0f);
        do
        {
            elapsed += Time.UnscaledDelta;
            selfImage.Color = selfImage.Color with { A = elapsed < duration ? float.Lerp(from, alpha, elapsed / duration) : alpha };
            yield return null;
        }
        while (elapsed < duration);
    }

    void Answer()
    {
        (var callback, _waiting) = (_waiting, null);
        if (!Game.Current.IsQuitting) Events.Tell(callback);
    }
}
