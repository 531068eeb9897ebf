using System.Numerics;

namespace Spindrift.PublisherSdk;

/// <summary>Tells which star of its row is under the pointer, and over which one a finger is lifted.</summary>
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

public sealed class RateUsStar(int index) : Component
{
    static readonly Color s_dark = Palette.Mist.Fade(0.45f);

    readonly Icon _starImage = new(Icons.Star) { Grey = 1, Color = s_dark };

    /// <summary>From 1, at the left.</summary>
    public int Index => index;

    public bool IsLit
    {
        get;
        set
        {
            if (value && !field) _starImage.Object.PopIn();
            field = value;
            (_starImage.Grey, _starImage.Color) = value ? (0, Color.White) : (1, s_dark);
        }
    }

    internal SceneObject Build() => this.In(Box.Of(152, 152), _starImage.In(Box.Of(132, 132)));
}
