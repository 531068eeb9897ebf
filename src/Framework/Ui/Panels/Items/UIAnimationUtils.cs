/*
 * Keeps one shared list per side column and gives its items start delays that grow with distance
 * from the middle. Adding an item sorts its column again and resets every delay in it; items at
 * the top or bottom belong to no column and are left alone.
 */
namespace Spindrift.Framework;

/// <summary>Makes the side columns slide as a wave, from their centre outwards.</summary>
public static class UIAnimationUtils
{
    sealed class Columns
    {
        public readonly List<PanelItemView> ItemsInLeft = [], ItemsInRight = [];
    }

    public static void DistributeItemsForGroups(PanelItemView item, TweenSettings tweenSettings)
    {
        if (ColumnOf(item) is not { } column) return;
        if (!column.Contains(item)) column.Add(item);
        SetDelayDependingOnLocation(column, item.Location, tweenSettings);
    }

    public static void SetDelayDependingOnLocation(List<PanelItemView> items, PanelItemLocation location, TweenSettings tweenSettings)
    {
        // Must precede the sort, which reads each item's world position.
        items.RemoveAll(static item => item.IsDestroyed);
        items.Sort((a, b) => Along(a).CompareTo(Along(b)));
        // Integer division picks the centre: with a delay of 0.04, five items get 0.08, 0.04, 0,
        // 0.04, 0.08, and four get 0.08, 0.04, 0, 0.04.
        for (var i = 0; i < items.Count; i++) items[i].SetCustomTweenDelay(tweenSettings.ForwardDelay * Math.Abs(items.Count / 2 - i));

        float Along(PanelItemView item) =>
            location is PanelItemLocation.Left or PanelItemLocation.Right ? item.Object.WorldPosition.Y : item.Object.WorldPosition.X;
    }

    public static void RemoveItemFromList(PanelItemView item) => ColumnOf(item)?.Remove(item);

    static List<PanelItemView>? ColumnOf(PanelItemView item) => item.Location switch
    {
        PanelItemLocation.Left => Game.Shared<Columns>().ItemsInLeft,
        PanelItemLocation.Right => Game.Shared<Columns>().ItemsInRight,
        _ => null,
    };
}
