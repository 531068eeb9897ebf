/*
 * Uses the group's opacity as the clock of a single routine, which ShowMessage starts afresh on
 * each call.
 */
namespace Spindrift.Ads;

/// <summary>Slides its object in from the left, leaves it for a moment, and fades it away.</summary>
public sealed class ShortBreakField : Component
{
    const float SlideTime = 0.5f, StayTime = 2, Y = -575;

    public Curve m_curveShowPosX = new(new CurveKey(0, -Screen.CanvasWidth, Out: 3 * Screen.CanvasWidth), new CurveKey(1, 0));

    readonly CanvasGroup _group = new() { Alpha = 0, BlocksTouches = false };

    public void ShowMessage()
    {
        StopRoutines();
        Run(Slide());
    }

    protected override void Wake() => Object.Add(_group);

    IEnumerator Slide()
    {
        for (_group.Alpha = 0; _group.Alpha < 1;)
        {
            // Opacity is also the progress of the slide: after 0.25 s it is 0.5, and the curve is
            // read there.
            _group.Alpha = MathF.Min(1, _group.Alpha + Time.Delta / SlideTime);
            Object.Box!.Place = new(m_curveShowPosX.At(_group.Alpha), Y);
            yield return null;
        }
        // The fade after this has no divisor, so it takes one second.
        yield return Wait.Seconds(StayTime);
        while ((_group.Alpha = MathF.Max(0, _group.Alpha - Time.Delta)) > 0) yield return null;
    }
}
