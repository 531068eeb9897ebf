using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Arranges the small and big rewards of a sequence, each group in the layout that fits it best; a single group is centred. Call
/// <see cref="Setup"/>, then <see cref="Fly"/> or <see cref="SetScale"/>, and <see cref="CLeanUp"/> at the end.
/// </summary>
public sealed class ContainerRewardViewSelector : Component
{
    /// <summary>Delay of the big rewards in seconds, for each small one.</summary>
    const float BigWait = 0.1f;

    public ContainerRewardViewSelectorItem[] items = [], bigItems = [];

    /// <summary>The parents of the layouts of each group.</summary>
    public SceneObject? bigRewardParent, smallRewardParent;

    /// <summary>Where the rewards come from.</summary>
    public required SceneObject startPosition;

    public SceneObject? centralPosition;

    /// <summary>
    /// The positions of the two groups if both are present. They are relative to the parents, so they remain correct when the window
    /// changes.
    /// </summary>
    (Vector3 Small, Vector3 Big)? _homes;

    ContainerRewardViewSelectorItem? _small, _big;
    int _smallCount;

    /// <summary>Places the rewards. A group that is too large for every layout is not changed.</summary>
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

    /// <summary>Shows the rewards at once, without animation.</summary>
    public void SetScale()
    {
        _big?.SetScaleOne();
        _small?.SetScaleOne();
    }

    /// <summary>Destroys the rewards' views.</summary>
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
