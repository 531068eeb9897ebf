using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>Ties toggles to places in a list that scrolls up and down: a toggle leads to its place, a place lights its toggle.</summary>
public sealed class ScrollPaginator : Component
{
    public readonly record struct NavigationPoint(Toggle toggle, SceneObject targetElement);

    /// <summary>Real seconds after a scroll of its own in which it still does not listen.</summary>
    const float Rest = 0.1f;

    public required ScrollView scrollRect;

    /// <summary>Without one, that of the view.</summary>
    public SceneObject? content;

    public List<NavigationPoint> navigationPoints = [];
    public float smoothTime = 0.5f;
    public Curve scrollCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));

    /// <summary>How near the player must come to a place to light its toggle, as a share of the whole way.</summary>
    public float sensitivity = 0.05f;

    Routine? _scroll;

    bool IsInternalScrolling => _scroll is { IsDone: false };

    /// <summary>Takes the place of a scroll that is under way.</summary>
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

    /// <summary>Where the view stands when the element is at its pivot: 1 at the top of the list, 0 at the bottom.</summary>
    float PositionOf(SceneObject element)
    {
        var (view, list) = (scrollRect.Object.Box!, (content ?? scrollRect.Content).Box!);
        var way = list.Size.Y - view.Size.Y;
        if (way <= 0 || list.FromScreen(element.Box!.ToScreen(Vector2.Zero)) is not { } place) return 1;
        return Math.Clamp(1 - (list.Rect.Top - place.Y - (1 - view.Pivot.Y) * view.Size.Y) / way, 0, 1);
    }
}
