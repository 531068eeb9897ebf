namespace Spindrift.Dormant;

/// <summary>
/// The rewards that are seen below its object, for one use: <see cref="Init"/>, perhaps <see cref="Reparent"/>, then the two
/// animations, after which they are destroyed.
/// </summary>
public sealed class InPlaceRewardData : Component
{
    /// <summary>Copies play, and the screen keeps its own.</summary>
    public bool cloneItems;

    /// <summary>For the sequence: which animations it plays, and how many seconds it waits before each.</summary>
    public bool prepare, reward;

    public float delayBeforePrepare, delayBeforeReward;
    public float delayBetweenItems = 0.1f;
    public bool showTopPanel;

    IInPlaceReward[]? _items;

    IInPlaceReward[] Items =>
        _items ??= [.. Object.AllBelow<IInPlaceReward>(inactive: false).Select(item => cloneItems ? CopyOf(item) : item)];

    /// <summary>Whether there are any.</summary>
    public bool Init() => Items.Length > 0;

    public void Reparent(SceneObject inPlaceRewardParent)
    {
        var items = Items;
        if (!cloneItems) FlightLayer.Lift(Object, inPlaceRewardParent, asCopy: false);
        else for (var i = items.Length - 1; i >= 0; i--) items[i].Reparent(inPlaceRewardParent);
    }

    /// <summary>All at once; over when the first is.</summary>
    public IEnumerator PrepareAnimation()
    {
        if (!Init()) yield break;
        for (var i = Items.Length - 1; i >= 0; i--) Run(Items[i].InPlacePrepareAnimation());
        while (Items[0].IsAnimationRunning) yield return null;
    }

    /// <summary>From the last to the first. It is over, and all are gone, when the one that began is through.</summary>
    public IEnumerator RewardAnimation()
    {
        if (!Init()) yield break;
        var last = Items.Length - 1;
        for (var i = last; i >= 0; i--) Run(Items[i].InPlaceRewardAnimation(delayBetweenItems * (last - i)));
        while (Items[last].IsAnimationRunning) yield return null;
        if (!cloneItems) Object.Live()?.Destroy();
        else for (var i = last; i >= 0; i--) Items[i].Destroy();
    }

    static IInPlaceReward CopyOf(IInPlaceReward item)
    {
        var original = ((Component)item).Object;
        return FlightLayer.Lift(original, original.Parent, asCopy: true).Get<IInPlaceReward>()!;
    }
}
