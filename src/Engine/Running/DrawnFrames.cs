using System.Collections;

namespace Spindrift.Engine;

/// <summary>For whoever measures a frame rate. A slow frame is played as several, so updates never come too seldom.</summary>
public static class DrawnFrames
{
    /// <summary>A routine without an end, which tells the seconds that each drawn frame has taken.</summary>
    public static IEnumerator Each(Action<float> count)
    {
        for (var last = Time.UnscaledNow; ; last = Time.UnscaledNow)
        {
            yield return Wait.FrameEnd;
            count((float)(Time.UnscaledNow - last));
        }
    }
}
