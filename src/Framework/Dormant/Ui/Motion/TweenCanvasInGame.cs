/*
 * Turns the factor passed to Show into one scale for all three axes by unclamped interpolation, so
 * with from 0 and to 1 a factor of 1.2 gives scale 1.2.
 */
using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Scales its object uniformly. A curve may overshoot both end values.</summary>
public sealed class TweenCanvasInGame : Tweener
{
    public float from, to = 1;

    public float value
    {
        // X stands for all axes; a differing Y or Z is lost at the next set.
        get => Object.Scale.X;
        set => Object.Scale = new Vector3(value);
    }

    public static TweenCanvasInGame Begin(SceneObject o, float duration, float to)
    {
        (o.Get<TweenCanvasInGame>() ?? o.AddNew<TweenCanvasInGame>()).to = to;
        return Begin<TweenCanvasInGame>(o, duration);
    }

    public override void StartFromCurrent() => from = value;

    public override void EndAtCurrent() => to = value;

    protected override void Show(float factor, bool finished) => value = float.Lerp(from, to, factor);
}
