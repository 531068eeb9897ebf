using Spindrift.Meta;

namespace Spindrift.LiveOps;

/// <summary>Shows a reward of an event, which has already been granted by the event.</summary>
public class SinglePlayerEventRewardPopup : RewardPopup
{
    /// <summary>One view for each kind of reward; the requested one is switched on.</summary>
    public List<SceneObject> rewardViews = [];

    /// <summary>Expects the product, the index of its view, and an object, such as a chest, whose copy bursts in its place.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is [_, int kind, ..]) rewardViews.ElementAtOrDefault(kind)?.ActiveSelf = true;
        if (objects is [_, _, SceneObject source, ..] && Life.Alive(source) && FlightLayer.Lift(source, Object, asCopy: true) is { } copy)
            copy.ScaleTo(0, Motion.PopTime).Ease(Ease.SineIn).Unscaled().Then(() => copy.Destroy());
        SetUpProductView(objects is [ProductModel product, ..] ? product : null);
    }

    /// <summary>Shows a product, or closes if there is none.</summary>
    protected void SetUpProductView(ProductModel? product) => base.ObjectiveInit(product, false);
}
