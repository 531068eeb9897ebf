namespace Spindrift.Dormant;

/// <summary>
/// Celebrates the visible rewards below its object. Use it once: call <see cref="Init"/>, optionally <see cref="Reparent"/>, then the two
/// animations, after which the rewards are destroyed.
/// </summary>
public sealed class InPlaceRewardData : Component
{
    /// <summary>Whether to animate copies, so that the originals stay.</summary>
    public bool cloneItems;

    /// <summary>Which animations the sequence plays, and its delay in seconds before each.</summary>
    public bool prepare, reward;

    public float delayBeforePrepare, delayBeforeReward;
    public float delayBetweenItems = 0.1f;
    public bool showTopPanel;

    IInPlaceReward[]? _items;

    IInPlaceReward[] Items =>
        _items ??= [.. Object.AllBelow<IInPlaceReward>(inactive: false).Select(item => cloneItems ? CopyOf(item) : item)];

    /// <summary>Finds the rewards. Returns whether there are any.</summary>
    public bool Init() => Items.Length > 0;

    public void Reparent(SceneObject inPlaceRewardParent)
    {
        var items = Items;
        if (!cloneItems) FlightLayer.Lift(Object, inPlaceRewardParent, asCopy: false);
        else for (var i = items.Length - 1; i >= 0; i--) items[i].Reparent(inPlaceRewardParent);
    }

    /// <summary>Prepares all rewards in parallel. Ends when the animation of the first one ends.</summary>
    public IEnumerator PrepareAnimation()
    {
        if (!Init()) yield break;
        for (var i = Items.Length - 1; i >= 0; i--) Run(Items[i].InPlacePrepareAnimation());
        while (Items[0].IsAnimationRunning) yield return null;
    }

    /// <summary>
    /// Animates the rewards from last to first. Ends, and destroys them all, when the one that started first has finished.
    /// </summary>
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
