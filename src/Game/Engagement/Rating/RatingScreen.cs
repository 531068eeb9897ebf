/*
 * Wraps RatingPanel in a window and turns its buttons into OnRated and OnNeverAsk. Both answers
 * close the window; closing without one raises neither event.
 */
namespace Spindrift.Engagement;

/// <summary>Asks for a rating. It reports at most one answer, and removes all listeners when it closes.</summary>
public sealed class RatingScreen : UIDisplayWindow
{
    readonly RatingPanel _panel = new();

    public event Action<int>? OnRated;

    public event Action? OnNeverAsk;

    public static PathAndBundleNamePair Link => Bundled.Link(Bundled.Lobby, nameof(RatingScreen));

    public void Setup(bool showNeverAsk) => _panel.ShowsNeverAsk = showNeverAsk;

    public void SetRating(int value) => _panel.SetRating(value);

    public void Rate()
    {
        // IsHiding stops a second click while the window closes, and 0 stars are no answer.
        if (IsHiding || _panel.Rating <= 0) return;
        Events.Tell(OnRated, _panel.Rating);
        Close();
    }

    public void NeverAsk()
    {
        if (IsHiding) return;
        Events.Tell(OnNeverAsk);
        Close();
    }

    public void Close() => HideWindow();

    protected override SceneObject Layout() => _panel.Build(Rate, NeverAsk, Close);

    protected override void OpenedElement() => SetRating(0);

    /// <summary>
    /// Rate and NeverAsk tell their event before they close, so clearing here loses no answer and
    /// keeps old listeners from the next showing.
    /// </summary>
    protected override void ClosedElement() => (OnRated, OnNeverAsk) = (null, null);
}
