namespace Spindrift.Framework;

/// <summary>Darkens the lobby around what a tutorial shows. It is destroyed when it has faded out.</summary>
public sealed class RectangleBlackOutController : Component
{
    const float ShortestDelay = 0.01f, ShortestLife = 0.1f;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "RectangleBlackOut");

    public required DimFace selfImage;

    /// <summary>Seconds. The fades go on while the game stands still; the waits between them do not.</summary>
    public float forwardDuration, reverseDuration, delayBetweenPlay;

    public float minAlphaValue, maxAlphaValue = 1;

    /// <summary>How long it stays after a fade-in that nobody waits for. Less than a tenth of a second means for good.</summary>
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

    /// <summary>Leaves an object bright and within reach, wherever it moves. Null closes the hole.</summary>
    public void Spare(SceneObject? shown, float radius = 34)
    {
        var hole = selfImage.Object.Get<Hole>() ?? selfImage.Object.AddNew<Hole>();
        (hole.Shape, hole.Radius, hole.LetsTouchesThrough) = (shown, radius, true);
    }

    /// <param name="callback">When it is dark, or when something else has cut the fade short. It then stays until it is reversed.</param>
    public void PlayForward(Action? callback = null) =>
        Play(FadeIn(stay: callback is null && instanceLifeTime >= ShortestLife ? instanceLifeTime : null), callback);

    /// <param name="callback">At once.</param>
    public void PlayReverse(Action? callback = null, float delay = 0)
    {
        Play(FadeOut(delay), null);
        Events.Tell(callback);
    }

    /// <param name="callback">When it begins to fade out.</param>
    public void PlayFullCycle(Action? callback = null) => Play(FadeIn(stay: delayBetweenPlay), callback);

    protected override void Disable() => Answer();

    /// <summary>In place of what is playing.</summary>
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

    /// <summary>Takes a frame at least, so that no callback comes inside the call that asked for it.</summary>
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
