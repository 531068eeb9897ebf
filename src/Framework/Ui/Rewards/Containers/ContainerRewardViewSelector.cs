using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Lays out the small and the big rewards of a sequence, each group in the layout that fits it best; a group that is alone stands in
/// the middle. <see cref="Setup"/>, then <see cref="Fly"/> or <see cref="SetScale"/>, and <see cref="CLeanUp"/> at the end.
/// </summary>
public sealed class ContainerRewardViewSelector : Component
{
    /// <summary>Seconds that the big ones wait for each small one.</summary>
    const float BigWait = 0.1f;

    public ContainerRewardViewSelectorItem[] items = [], bigItems = [];

    /// <summary>What the layouts of a group stand on.</summary>
    public SceneObject? bigRewardParent, smallRewardParent;

    /// <summary>Where the rewards come out.</summary>
    public required SceneObject startPosition;

    public SceneObject? centralPosition;

    /// <summary>Where the groups stand when there are both, in their parents: that stays true when the window changes.</summary>
    (Vector3 Small, Vector3 Big)? _homes;

    ContainerRewardViewSelectorItem? _small, _big;
    int _smallCount;

    /// <summary>A group for which no layout is large enough is left as it is.</summary>
    public void Setup(IEnumerable<ContainerRewardItemView> targets)
    {
        var groups = targets.ToLookup(static view => view.BigItem);
        ContainerRewardItemView[] small = [.. groups[false]], big = [.. groups[true]];
        _smallCount = small.Length;
        if (small.Length > 0) (_small = Choose(items, small.Length))?.Setup(small);
        if (big.Length > 0) (_big = Choose(bigItems, big.Length))?.Setup(big);
        var homes = _homes ??= (smallRewardParent?.Position ?? default, bigRewardParent?.Position ?? default);
        Place(smallRewardParent, homes.Small, isAlone: big.Length == 0);
        Place(bigRewardParent, homes.Big, isAlone: small.Length == 0);
    }

    public IEnumerator Fly(FlyingRewardParametersPreset? preset, float delayBetweenRewardsPopOut) => this.WaitAll(
        new[]
        {
            _small?.FlyItems(preset, startPosition, delayBetweenRewardsPopOut, 0),
            _big?.FlyItems(preset, startPosition, delayBetweenRewardsPopOut, _smallCount * BigWait),
        }.OfType<IEnumerator>());

    /// <summary>They are there at once.</summary>
    public void SetScale()
    {
        _big?.SetScaleOne();
        _small?.SetScaleOne();
    }

    /// <summary>Destroys the views.</summary>
    public void CLeanUp()
    {
        _small?.CLeanUp();
        _big?.CLeanUp();
    }

    static ContainerRewardViewSelectorItem? Choose(ContainerRewardViewSelectorItem[] layouts, int count) =>
        layouts.Where(layout => layout.Length >= count).MinBy(static layout => layout.Length);

    void Place(SceneObject? group, Vector3 home, bool isAlone)
    {
        if (isAlone && centralPosition != null) group?.WorldPosition = centralPosition.WorldPosition;
        else group?.Position = home;
    }
}
