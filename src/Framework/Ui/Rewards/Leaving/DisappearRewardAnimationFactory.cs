namespace Spindrift.Framework;

/// <summary>The view shrinks where it stands, and fades if it has a group. Its owner destroys it.</summary>
public sealed class DisappearRewardAnimationFactory : Component, IContainerRewardAnimationFactory
{
    /// <summary>Of the shrinking: it swells a little first.</summary>
    public Curve curve = new(new CurveKey(0, 0), new CurveKey(1, 1, In: 4.7f));

    public float duration = 1;

    /// <summary>Seconds until the fade and the effect begin.</summary>
    public float delayBeforeAlpha;

    public string fxName = "";
    public PoolableFactory? fxFactory;

    public IEnumerator Animate(ContainerRewardItemView item)
    {
        if (item.SceneNode.Live() is not { } view) yield break;
        var shrinking = view.ScaleTo(0, duration).Ease(curve).Unscaled();
        // By frames: routines that run side by side know no longer waits.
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
