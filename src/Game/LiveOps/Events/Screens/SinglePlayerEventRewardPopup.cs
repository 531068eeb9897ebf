using Spindrift.Meta;

namespace Spindrift.LiveOps;

/// <summary>Shows a reward of an event. It grants nothing: that is the event's business.</summary>
public class SinglePlayerEventRewardPopup : RewardPopup
{
    /// <summary>A look for each kind of reward, of which the one that is asked for is switched on.</summary>
    public List<SceneObject> rewardViews = [];

    /// <summary>The product; then the index of its look; then an object, such as a chest, whose copy bursts where it stands.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is [_, int kind, ..]) rewardViews.ElementAtOrDefault(kind)?.ActiveSelf = true;
        if (objects is [_, _, SceneObject source, ..] && Life.Alive(source) && FlightLayer.Lift(source, Object, asCopy: true) is { } copy)
            copy.ScaleTo(0, Motion.PopTime).Ease(Ease.SineIn).Unscaled().Then(() => copy.Destroy());
        SetUpProductView(objects is [ProductModel product, ..] ? product : null);
    }

    /// <summary>With nothing to show it closes.</summary>
    protected void SetUpProductView(ProductModel? product) => base.ObjectiveInit(product, false);
}
