using System.Numerics;

namespace Spindrift.Framework;

/// <summary>A layout with a fixed number of slots for rewards.</summary>
public sealed class ContainerRewardViewSelectorItem : Component
{
    public SceneObject[] parents = [];

    readonly List<SceneObject> _views = [];

    public int Length => parents.Length;

    /// <summary>Places the rewards in the slots, scaled down until they are invisible.</summary>
    public void Setup(IReadOnlyList<ContainerRewardItemView> targets)
    {
        foreach (var (slot, target) in parents.Zip(targets))
        {
            var view = target.SceneNode;
            _views.Add(view);
            slot.Add(view);
            view.Position = view.Scale = slot.Scale = Vector3.Zero;
        }
    }

    /// <summary>Moves each reward from the start into its slot, with a sound. Runs in unscaled time.</summary>
    public IEnumerator FlyItems(FlyingRewardParametersPreset? preset, SceneObject startPosition, float delayBetweenItems, float delay)
    {
        // Without a flight preset, show them anyway: the player is about to claim them.
        if (preset is null) SetScaleOne();
        else yield return this.WaitAll(Math.Min(_views.Count, Length), i => Fly(i, preset, startPosition, delay + delayBetweenItems * i));
    }

    public void SetScaleOne()
    {
        foreach (var o in parents.Concat(_views)) o.Live()?.Scale = Vector3.One;
    }

    public void CLeanUp()
    {
        for (var i = _views.Count - 1; i >= 0; i--) _views[i].Live()?.Destroy();
        _views.Clear();
    }

    IEnumerator Fly(int index, FlyingRewardParametersPreset preset, SceneObject start, float delay)
    {
        var (slot, view) = (parents[index], _views[index]);
        slot.Scale = Vector3.One;
        return new ToDestinationTween().Init(slot, preset).SetFactoryMethod(PopOut).SetStartPosition(FlightLayer.PlaceOf(start, slot))
            .SetDelay(delay).Run(unscaled: true, skipSetActive: true);

        SceneObject PopOut()
        {
            view.Live()?.ActiveSelf = true;
            Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
            return view;
        }
    }
}
