using System.Globalization;

namespace Spindrift.Framework;

/// <summary>How rewards look in a sequence: cards in one row, or in two when there are more than three.</summary>
public static class RewardCards
{
    const int Most = 8;
    const float Width = 252, Height = 300, Gap = 40, RoomAcross = 1000;

    /// <summary>Degrees by which the outer cards of a single row lean outwards, and how far they sink for each.</summary>
    const float Lean = 4, Sink = 3;

    /// <param name="destination">Where it flies when it is claimed.</param>
    public static SceneObject Card(string icon, long amount, string destination) =>
        new TileFace { Radius = 36, Frame = Palette.SaffronHi, FrameWidth = 6, Paint = new(Palette.Abyss5, Palette.Abyss3) }
            .In(Box.Of(Width, Height),
                new GlowFace { Color = Palette.SaffronHi.Fade(0.22f), Blur = 40 }.At(56, 42, 140, 140),
                new Icon(icon).At(46, 30, 160, 160),
                Type.Number(76, Palette.White).Lifted().Says(amount.ToString(CultureInfo.InvariantCulture)).Shrinks().At(18, 192, 216, 88))
            .With(new CanvasGroup())
            .With(new ContainerRewardItem { clone = false })
            .With(new FlyingRewardDescriptionComponent { destinationName = destination, presetName = FlightPresets.Card });

    public static SceneObject Card(string code, long amount) => Card(CurrencyIcons.Of(code), amount, code);

    /// <summary>Layouts for up to eight cards, around the middle of a box. The result is yet to be added, by its object.</summary>
    /// <param name="container">What they come out of.</param>
    public static ContainerRewardViewSelector Selector(Box box, SceneObject container)
    {
        var selector = new ContainerRewardViewSelector { startPosition = container, items = [.. Enumerable.Range(1, Most).Select(Layout)] };
        selector.In(box, [.. selector.items.Select(static layout => layout.Object)]);
        return selector;
    }

    static ContainerRewardViewSelectorItem Layout(int count)
    {
        var upper = count > 3 ? (count + 1) / 2 : count;
        var layout = new ContainerRewardViewSelectorItem { parents = [.. Enumerable.Range(0, count).Select(Slot)] };
        var scale = MathF.Min(1, RoomAcross / (upper * (Width + Gap) - Gap));
        layout.In(Box.Of(0, 0), layout.parents).Scale = new(scale, scale, 1);
        return layout;

        SceneObject Slot(int index)
        {
            var column = index < upper ? index - (upper - 1) / 2f : index - upper - (count - upper - 1) / 2f;
            var lean = upper == count ? column * Lean : 0;
            var y = upper == count ? -MathF.Abs(lean) * Sink : (index < upper ? 1 : -1) * (Height + Gap) / 2;
            return new SceneObject("Slot", Box.On(0.5f, 0.5f, Width, Height, column * (Width + Gap), y), angle: -lean);
        }
    }
}
