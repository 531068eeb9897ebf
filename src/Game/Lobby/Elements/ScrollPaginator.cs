using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>Links toggles to places in a vertical list: a toggle scrolls to its place, and the nearest place sets its toggle.</summary>
public sealed class ScrollPaginator : Component
{
    public readonly record struct NavigationPoint(Toggle toggle, SceneObject targetElement);

    /// <summary>Real seconds after an automatic scroll during which scrolling does not switch toggles yet.</summary>
    const float Rest = 0.1f;

    public required ScrollView scrollRect;

    /// <summary>The object that is scrolled. When null, the content of the view is used.</summary>
    public SceneObject? content;

    public List<NavigationPoint> navigationPoints = [];
    public float smoothTime = 0.5f;
    public Curve scrollCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));

    /// <summary>How close the list must be scrolled to a place to switch its toggle on, as a share of the whole scroll range.</summary>
    public float sensitivity = 0.05f;

    Routine? _scroll;

    bool IsInternalScrolling => _scroll is { IsDone: false };

    /// <summary>Scrolls smoothly to an element of the list. A scroll that is still running is replaced.</summary>
    public void ScrollToElement(SceneObject? target)
    {
        if (!Life.Alive(target)) return;
        _scroll?.Stop();
        _scroll = Run(Scrolling(target));
    }

    protected override void Start()
    {
        scrollRect.Moved += LightNearest;
        foreach (var point in navigationPoints)
        {
            point.toggle.Changed += isOn =>
            {
                if (isOn && !IsInternalScrolling) ScrollToElement(point.targetElement);
            };
        }
    }

    IEnumerator Scrolling(SceneObject target)
    {
        yield return Wait.FrameEnd;
        var (from, to) = (scrollRect.Normalised.Y, PositionOf(target));
        for (var elapsed = 0f; (elapsed += Time.UnscaledDelta) < smoothTime;)
        {
            MoveTo(float.Lerp(from, to, scrollCurve.At(elapsed / smoothTime)));
            yield return null;
        }
        MoveTo(to);
        yield return Wait.RealSeconds(Rest);
    }

    void MoveTo(float position) => scrollRect.Normalised = scrollRect.Normalised with { Y = position };

    void LightNearest()
    {
        if (IsInternalScrolling) return;
        var (nearest, least) = (default(Toggle), sensitivity);
        foreach (var (toggle, element) in navigationPoints)
        {
            var distance = MathF.Abs(scrollRect.Normalised.Y - PositionOf(element));
            if (distance < least) (nearest, least) = (toggle, distance);
        }
        nearest?.SetQuietly(true);
    }

    /// <summary>The scroll position at which the element is at its pivot: 1 at the top of the list, 0 at the bottom.</summary>
    float PositionOf(SceneObject element)
    {
        var (view, list) = (scrollRect.Object.Box!, (content ?? scrollRect.Content).Box!);
        var way = list.Size.Y - view.Size.Y;
        if (way <= 0 || list.FromScreen(element.Box!.ToScreen(Vector2.Zero)) is not { } place) return 1;
        return Math.Clamp(1 - (list.Rect.Top - place.Y - (1 - view.Pivot.Y) * view.Size.Y) / way, 0, 1);
    }
}
