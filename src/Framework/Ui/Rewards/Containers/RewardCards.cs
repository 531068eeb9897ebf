namespace Spindrift.Framework;

/// <summary>Arranges rewards as cards in one row, or in two if there are more than three.</summary>
public static class RewardCards
{
    public const int Most = 8, MostInOneRow = 3;
    public const float Width = 252, Height = 330;

    const float Gap = 40, RoomAcross = 1000;

    /// <summary>The outer cards of a single row are rotated by these degrees, and lowered by this distance per degree.</summary>
    const float Lean = 4, Sink = 3;

    /// <summary>Creates layouts for up to eight cards, centred in a box. The caller must add the result's object to the scene.</summary>
    /// <param name="container">The object that the rewards come out of.</param>
    public static ContainerRewardViewSelector Selector(Box box, SceneObject container)
    {
        var selector = new ContainerRewardViewSelector { startPosition = container, items = [.. Enumerable.Range(1, Most).Select(Layout)] };
        selector.In(box, [.. selector.items.Select(static layout => layout.Object)]);
        return selector;
    }

    static ContainerRewardViewSelectorItem Layout(int count)
    {
        var upper = count > MostInOneRow ? (count + 1) / 2 : count;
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
