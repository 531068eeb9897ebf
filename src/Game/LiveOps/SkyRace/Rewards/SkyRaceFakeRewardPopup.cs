using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Shows the contents of a chest. It looks like the reward popup, but is part of the race's own.</summary>
public sealed class SkyRaceFakeRewardPopup : Component
{
    RewardStage? _stage;

    /// <summary>Raised when the reward was granted and is on its way to the counters.</summary>
    public event Action? CloseButtonClickEvent;

    /// <param name="place">The place from 0.</param>
    /// <param name="take">Grants the reward, and returns whether that succeeded.</param>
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
