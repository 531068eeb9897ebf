using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Claims a day's bonus. Goods and claim are stored together at once; only the counters wait for the animation.</summary>
public sealed class BonusRewardAnimatedPurchase(BonusModel bonusModel, ProductModel product, SceneObject from)
{
    /// <summary>Grants the bonus. Returns false, with nothing changed, if it was claimed already or the shop refuses.</summary>
    public bool PlayImmortal()
    {
        var userData = bonusModel.userData;
        if (!userData.IsAvailable) return false;
        userData.IsReceiving = true;
        var isGranted = Resolver.Need<ImmortalInAppProductController>().Purchase(product);
        userData.IsReceiving = false;
        if (!isGranted) return false;
        userData.OnBonusReceived();
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
        Goods.Fly(from, product);
        return true;
    }
}
