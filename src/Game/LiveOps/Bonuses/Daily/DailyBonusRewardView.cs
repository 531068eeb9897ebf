namespace Spindrift.LiveOps;

/// <summary>A day in the row. Hidden if it has no reward.</summary>
public sealed class DailyBonusRewardView(int day, Action claim) : Component
{
    /// <summary>Name of a <see cref="BonusPopup"/> that grants this day's reward and records the claim; empty to grant it here.</summary>
    public string rewardPopupPath = "";

    readonly LoginCalendarDayView _cell = new(day + 1, (_, _) => claim());
    BonusModel? dailyBonusModel;

    public int rewardIndex => day;

    public ProductModel? productModel { get; private set; }

    public void InitRewardView(BonusModel dailyBonusModel, ProductModel? productModel, int consecutiveTimes, bool isAvailable)
    {
        (this.dailyBonusModel, this.productModel, Object.ActiveSelf) = (dailyBonusModel, productModel, productModel != null);
        _cell.Refresh(isReady: day == consecutiveTimes && isAvailable, isClaimed: day < consecutiveTimes, productModel);
    }

    /// <summary>Grants the reward, or opens its popup. Returns false if neither happened.</summary>
    public bool ReceiveReward()
    {
        if (dailyBonusModel is not { } model || productModel is null) return false;
        if (rewardPopupPath == "") return new BonusRewardAnimatedPurchase(model, productModel, Object).PlayImmortal();
        Resolver.Need<IPopupManager>().OpenPopup(rewardPopupPath, popup => (popup as BonusPopup)?.Init(model));
        return true;
    }

    internal SceneObject Build(Box box) => _cell.Build(box).With(this);
}
