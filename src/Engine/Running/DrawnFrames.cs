using System.Collections;

namespace Spindrift.Engine;

/// <summary>Measures drawn frames, for frame rates. Updates don't show these, since a slow frame is played as several.</summary>
public static class DrawnFrames
{
    /// <summary>An endless routine that reports the seconds that each drawn frame has taken.</summary>
    public static IEnumerator Each(Action<float> count)
    {
        for (var last = Time.UnscaledNow; ; last = Time.UnscaledNow)
        {
            yield return Wait.FrameEnd;
            count((float)(Time.UnscaledNow - last));
        }
    }
}
