using System.Numerics;

namespace Spindrift.PublisherSdk;

/// <summary>Reports which star of a row is under the pointer, and over which one a finger is lifted.</summary>
public sealed class RateUsInputHandler(RateUsStar[] stars) : Component, IPressHandler
{
    RateUsStar? _currentHoveredStar;

    public event Action<RateUsStar?>? OnStarHovered;

    public event Action<RateUsStar>? OnStarSelected;

    void IPressHandler.Release(Pointer finger)
    {
        if (StarAt(finger.At) is { } star) Events.Tell(OnStarSelected, star);
    }

    protected override void Enable() => _currentHoveredStar = null;

    protected override void Update()
    {
        var star = StarAt(Input.Pointer);
        if (star != _currentHoveredStar) Events.Tell(OnStarHovered, _currentHoveredStar = star);
    }

    RateUsStar? StarAt(Vector2 pixel)
    {
        foreach (var star in stars)
            if (star.Object.Box!.Contains(pixel)) return star;
        return null;
    }
}
