namespace Spindrift.Framework;

/// <summary>Shrinks a claimed reward in place, and fades it if it has a canvas group. The owner must destroy it.</summary>
public sealed class DisappearRewardAnimationFactory : Component, IContainerRewardAnimationFactory
{
    /// <summary>The curve of the shrinking; the reward grows a little first.</summary>
    public Curve curve = new(new CurveKey(0, 0), new CurveKey(1, 1, In: 4.7f));

    public float duration = 1;

    /// <summary>Seconds until the fade and the effect start.</summary>
    public float delayBeforeAlpha;

    public string fxName = "";
    public PoolableFactory? fxFactory;

    public IEnumerator Animate(ContainerRewardItemView item)
    {
        if (item.SceneNode.Live() is not { } view) yield break;
        var shrinking = view.ScaleTo(0, duration).Ease(curve).Unscaled();
        // Counted in frames, since parallel coroutines do not support longer waits.
        for (var left = delayBeforeAlpha; left > 0; left -= Time.UnscaledDelta) yield return null;
        if (!Life.Alive(view)) yield break;
        var effect = fxName == "" ? null : fxFactory.Live()?.Create(fxName, Object);
        try
        {
            effect?.Object.WorldPosition = FlightLayer.PlaceOf(view, effect.Object);
            if (view.Get<CanvasGroup>() is { } group)
            {
                if (duration > delayBeforeAlpha) group.FadeTo(0, duration - delayBeforeAlpha).From(1).Unscaled();
                else group.Alpha = 0;
            }
            yield return shrinking;
        }
        finally
        {
            effect.Live()?.Dispose();
        }
    }
}
