using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Points at a target with a ring of light, a hand and a speech bubble. It does not react to touches.</summary>
public sealed class Callout : Component
{
    internal const float Radius = 48, Padding = 12;

    /// <summary>How far the block of the chosen tab extends into its neighbours.</summary>
    const float TabOverlap = 11;

    /// <summary>How far the finger extends into its target.</summary>
    const float Reach = 26;

    /// <summary>The height that hand and bubble need below a target.</summary>
    const float RoomBelow = 400;

    readonly Ripples _ripples = new();

    public Callout() => this.In(Box.Fill(), _ripples.In(Box.Of(0, 0)), Bubble.Object, Arrow.Object).With(Group);

    public Arrow Arrow { get; } = new();

    public SpeechBubble Bubble { get; } = new();

    public CanvasGroup Group { get; } = new() { BlocksTouches = false };

    /// <summary>Points at a target, from below if there is room, since names stand above. Returns the highlighted area.</summary>
    public Rect PlaceAt(SceneObject target)
    {
        var area = TutorialTargets.RectIn(Object, target);
        var isBelow = area.Y - Object.Box!.Rect.Y > RoomBelow;
        var (way, tip) = isBelow ? (-1, area.Y + Reach) : (1, area.Top - Reach);
        (Arrow.Target, Arrow.Object.Box!.Place, Arrow.Object.Angle) = (target, new Vector2(area.Centre.X, tip), isBelow ? 0 : 180);
        Bubble.PlaceAt(new Vector2(area.Centre.X, tip + way * (Arrow.IsShown ? Arrow.Length + 56 : 70)), isBelow);
        area = area.Grown(target.Get<TabButton>() is null ? Padding : -TabOverlap);
        (_ripples.Object.Box!.Place, _ripples.Object.Box.SizeDelta) = (area.Centre, area.Size);
        return area;
    }

    sealed class Ripples : Drawable
    {
        protected override void Draw(Painter painter)
        {
            var area = Object.Box!.Rect;
            painter.Frame(area.Grown(3), Radius + 3, 6, Palette.SaffronHi);
            var age = (float)(Time.UnscaledNow * 1.1 % 1);
            var spread = 46 * age * (2 - age);
            painter.Frame(area.Grown(spread), Radius + spread, 8 - 5 * age, Palette.Saffron.Fade(0.8f * (1 - age)));
        }
    }
}
