namespace Spindrift.Framework;

/// <summary>Where rewards lie in a sequence: cards in one row, or in two when there are more than three.</summary>
public static class RewardCards
{
    public const int Most = 8, MostInOneRow = 3;
    public const float Width = 252, Height = 330;

    const float Gap = 40, RoomAcross = 1000;

    /// <summary>Degrees by which the outer cards of a single row lean outwards, and how far they sink for each.</summary>
    const float Lean = 4, Sink = 3;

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
