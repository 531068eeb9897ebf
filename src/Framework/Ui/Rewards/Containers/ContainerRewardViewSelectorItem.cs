using System.Numerics;

namespace Spindrift.Framework;

/// <summary>One way to lay rewards out: so many slots.</summary>
public sealed class ContainerRewardViewSelectorItem : Component
{
    public SceneObject[] parents = [];

    readonly List<SceneObject> _views = [];

    public int Length => parents.Length;

    /// <summary>Puts them into the slots, too small to be seen.</summary>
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

    /// <summary>Each pops out of the start into its slot, with a chime, and stays there. It goes on while the game stands still.</summary>
    public IEnumerator FlyItems(FlyingRewardParametersPreset? preset, SceneObject startPosition, float delayBetweenItems, float delay)
    {
        // Without a way to fly they must still be seen: the player is about to claim them.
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
