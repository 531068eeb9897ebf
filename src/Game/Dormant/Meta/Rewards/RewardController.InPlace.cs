using Spindrift.Dormant;
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>Rewards that are shown on the present screen instead of in a popup.</summary>
public partial class RewardController
{
    /// <summary>Shows rewards where a screen has placed them. Without reward data the product is given in the usual way.</summary>
    public IEnumerator RunInPlace(InPlaceRewardData? rewardData, Action? afterPrepare, bool doPurchase, string productName)
    {
        if (rewardData.Live()?.Init() != true)
        {
            Run(defaultVariant, productName, doPurchase, afterPrepare);
            yield break;
        }
        var show = new Show(afterPrepare, rewardData!.showTopPanel);
        Begin(show, doPurchase ? Products.Named(productName) : null, InPlace(show, rewardData));
        while (_shows.Contains(show)) yield return null;
    }

    IEnumerator InPlace(Show show, InPlaceRewardData data)
    {
        if (data.prepare && data.delayBeforePrepare > 0) yield return Wait.RealSeconds(data.delayBeforePrepare);
        if (!Life.Alive(data)) yield break;
        data.Reparent(Object);
        if (data.prepare) yield return data.PrepareAnimation();
        show.Answer();
        if (!data.reward) yield break;
        if (data.delayBeforeReward > 0) yield return Wait.RealSeconds(data.delayBeforeReward);
        yield return data.RewardAnimation();
    }
}
