/*
 * Turns a position measured from the top into the scroll view's normalised Y, which is 1 at the
 * top, and moves the view there at once or eased over unscaled time.
 */
namespace Spindrift.LiveOps;

/// <summary>Scrolls the ladder automatically. The player cannot scroll meanwhile.</summary>
public sealed class BattlePassFocusUpdateController(ScrollView scrollRect)
{
    const float Duration = 0.6f;

    public ScrollView scrollRect { get; } = scrollRect;

    public void ActivateScroll(bool visible) => scrollRect.Enabled = visible;

    /// <param name="value">The position from 0 (top) to 1 (bottom).</param>
    public IEnumerator UpdateFocus(float value, bool smooth)
    {
        var end = Math.Clamp(1 - value, 0, 1);
        if (smooth && end != scrollRect.Normalised.Y) yield return UpdateFocusSmoothly(end);
        // The eased loop ends before t reaches 1, so the exact end is set here in both cases.
        scrollRect.Normalised = new(0, end);
    }

    IEnumerator UpdateFocusSmoothly(float endPoint)
    {
        var start = scrollRect.Normalised.Y;
        ActivateScroll(false);
        try
        {
            for (var t = 0f; t < 1; t += Time.UnscaledDelta / Duration)
            {
                // Starts and ends slowly: t = 0.25 covers about 16% of the way.
                scrollRect.Normalised = new(0, float.Lerp(start, endPoint, t * t * (3 - 2 * t)));
                yield return null;
            }
        }
        finally
        {
            ActivateScroll(true);
        }
    }
}
