using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Claims a day's bonus. Goods and claim are stored together, at once; only the counters wait for the flight.</summary>
public sealed class BonusRewardAnimatedPurchase(BonusModel bonusModel, ProductModel product, SceneObject from)
{
    /// <summary>False when the day's bonus was had already, or the shop refuses: then nothing has changed.</summary>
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
