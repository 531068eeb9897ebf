using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Rewards that are shown on the present screen instead of in a popup.</summary>
public static class RewardsInPlace
{
    /// <summary>Shows rewards where a screen has placed them. Without reward data the product is given in the usual way.</summary>
    public static IEnumerator RunInPlace(
        this RewardController giver, InPlaceRewardData? rewardData, Action? afterPrepare, bool doPurchase, string productName)
    {
        if (rewardData.Live()?.Init() != true)
        {
            giver.Run(giver.defaultVariant, productName, doPurchase, afterPrepare);
            yield break;
        }
        var show = new RewardController.Show(afterPrepare, rewardData!.showTopPanel);
        giver.Begin(show, doPurchase ? Products.Named(productName) : null, InPlace());
        while (!show.IsOver) yield return null;

        IEnumerator InPlace()
        {
            if (rewardData.prepare && rewardData.delayBeforePrepare > 0) yield return Wait.RealSeconds(rewardData.delayBeforePrepare);
            if (!Life.Alive(rewardData)) yield break;
            rewardData.Reparent(giver.Object);
            if (rewardData.prepare) yield return rewardData.PrepareAnimation();
            show.Answer();
            if (!rewardData.reward) yield break;
            if (rewardData.delayBeforeReward > 0) yield return Wait.RealSeconds(rewardData.delayBeforeReward);
            yield return rewardData.RewardAnimation();
        }
    }
}
