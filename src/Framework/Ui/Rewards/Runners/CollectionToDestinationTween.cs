namespace Spindrift.Framework;

/// <summary>Flies several copies of a view one after the other, and keeps the copies for reuse.</summary>
public sealed class CollectionToDestinationTween : Component
{
    /// <summary>The description on the view, which is hidden while its copies fly.</summary>
    public FlyingRewardDescriptionComponent? description;

    public int fixedRewardCount = 5;

    /// <summary>Flight i of n starts after <c>delaysCurve(i / n) * delay * n</c> seconds.</summary>
    public Curve delaysCurve = Curve.Line(0, 1);

    public float delay = 0.01f;

    readonly List<ToDestinationTween> _tweens = [];
    ScriptletPool? _pool;

    public IEnumerator Run(bool reverse) => Run(fixedRewardCount, reverse, null);

    public IEnumerator Run(SceneObject startPosition, bool reverse) => Run(fixedRewardCount, reverse, startPosition);

    /// <param name="startPosition">Where the flights start; null for the view's own position.</param>
    public IEnumerator Run(int count, bool reverse, SceneObject? startPosition)
    {
        if (_pool is null || !Life.Alive(description)) yield break;
        var start = FlightLayer.PlaceOf(startPosition.Live() ?? description.Object, description.Object);
        yield return this.WaitAll(Math.Max(0, count), i => Fly(new ToDestinationTween().Init(description)
            .SetFactoryMethod(Take).SetDisposeMethod(PutBack).SetStartPosition(start).SetReverse(reverse)
            .SetDelay(delay * count * delaysCurve.At((float)i / count))));
    }

    /// <summary>Cancels the flights, and ends when the copies are gone.</summary>
    public IEnumerator Cancel()
    {
        foreach (var tween in _tweens) tween.Cancel();
        _tweens.Clear();
        yield return null;
        yield return null;
    }

    protected override void Wake()
    {
        if (description?.Object is not { } view) return;
        _pool = new ScriptletPool(() => view.Copy().Get<FlyingRewardDescriptionComponent>()!, view.Parent!);
        view.ActiveSelf = false;
    }

    IEnumerator Fly(ToDestinationTween tween)
    {
        _tweens.Add(tween);
        try
        {
            yield return tween;
        }
        finally
        {
            _tweens.Remove(tween);
        }
    }

    SceneObject? Take()
    {
        if (description.Live()?.Object is not { } view || _pool!.GetObject()?.Object is not { } copy) return null;
        (copy.Scale, copy.Rotation, copy.ActiveSelf) = (view.Scale, view.Rotation, true);
        return copy;
    }

    void PutBack(SceneObject copy)
    {
        copy.ActiveSelf = false;
        _pool!.ReleaseObject(copy.Get<FlyingRewardDescriptionComponent>()!);
    }
}
