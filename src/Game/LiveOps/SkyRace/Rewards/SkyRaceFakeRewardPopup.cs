using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>What the chest held. It looks like the reward popup, and is a part of the race's own.</summary>
public sealed class SkyRaceFakeRewardPopup : Component
{
    RewardStage? _stage;

    /// <summary>The reward has been paid, and has flown to the counters.</summary>
    public event Action? CloseButtonClickEvent;

    /// <param name="place">From 0.</param>
    /// <param name="take">Pays it, and says whether it could.</param>
    public void SetupFakePopup(ProductModel? product, int place, Func<bool> take)
    {
        var stage = _stage = new RewardStage();
        stage.Description.Key = SkyRaceArt.PlaceKey(place);
        Object.Add(stage.Object);
        var cards = stage.Lay(product?.Gives() ?? []);
        Run(stage.Present(cards));
        stage.Claim.Clicked = () => Run(ReceiveRewardByAnimatedPurchase());

        IEnumerator ReceiveRewardByAnimatedPurchase()
        {
            stage.Claim.Clicked = null;
            stage.HoldCounters();
            if (take()) yield return stage.Deliver(cards);
            stage.ReleaseCounters();
            Events.Tell(CloseButtonClickEvent);
        }
    }

    protected override void Destroyed() => _stage?.ReleaseCounters();
}
