using System.Numerics;
using Spindrift.Engagement;

namespace Spindrift.LiveOps;

/// <summary>The free and the gold track. Reward 0 is available from the start, reward i once i stages are completed.</summary>
public sealed partial class BattlePassEvent
{
    internal const string ReceivedKey = "completed", GoldReceivedKey = "goldcompleted";

    const string FreePrefix = "battle_pass_reward_stage_", GoldPrefix = "battle_pass_gold_reward_stage_";

    /// <summary>Reminder of a waiting reward.</summary>
    public IPushNotification? rewardGoNotification;

    public RewardSettings[] SimpleRewardSettings { get; private set; } = [];

    /// <summary>Rewards of the gold track; the first is the ticket itself.</summary>
    public RewardSettings[] GoldRewardSettings { get; private set; } = [];

    public uint ReceivedRewardBitmap { get; private set; }

    public uint GoldReceivedRewardBitmap { get; private set; }

    /// <summary>Index of the first waiting reward; greater than <see cref="CurrentStageIndex"/> if there is none.</summary>
    public int FirstNotReceivedReward => Math.Min(
        CurrentStageIndex + 1, BitOperations.TrailingZeroCount(~(ReceivedRewardBitmap & (IsGoldStatus ? GoldReceivedRewardBitmap : ~0u))));

    public bool IsAllAvailableRewardsReceived => FirstNotReceivedReward > CurrentStageIndex;

    /// <summary>Whether all rewards of both tracks were received. Never true without the golden ticket.</summary>
    public bool IsAllRewardsReceived =>
        BitOperations.TrailingZeroCount(~(ReceivedRewardBitmap & GoldReceivedRewardBitmap)) > StagesTargets.Length;

    /// <summary>The sum of the rewards that were paid when the last season ended.</summary>
    public ProductModel FakeTotalRewardProduct =>
        Sum("battlePassFakeProduct", _ended.Data.leftOver.Select(product => new RewardSettings(geManager, product, 0)));

    public RewardSettings RewardAt(int index, bool isGold) => (isGold ? GoldRewardSettings : SimpleRewardSettings)[index];

    public bool IsRewardReceived(int index, bool isGold) => ((isGold ? GoldReceivedRewardBitmap : ReceivedRewardBitmap) >> index & 1) == 1;

    /// <summary>Whether a reward was reached on an open track and not yet taken.</summary>
    public bool IsRewardWaiting(int index, bool isGold) =>
        index >= 0 && index <= CurrentStageIndex && (IsGoldStatus || !isGold) && !IsRewardReceived(index, isGold);

    public bool RewardCanBeReceived(int index, bool isGold) =>
        IsActive && !productController.IsPurchasing && IsRewardWaiting(index, isGold);

    /// <summary>Marks a reward as received, without storing it.</summary>
    public void MarkRewardAsReceived(int index, bool isGold)
    {
        if (isGold) GoldReceivedRewardBitmap |= 1u << index;
        else ReceivedRewardBitmap |= 1u << index;
    }

    /// <summary>Grants a waiting reward and marks it as received within the call, so that both are saved together.</summary>
    /// <param name="isSilent">Whether to skip the popup that shows the reward.</param>
    public bool ReceiveReward(int index, bool isGold, bool isSilent)
    {
        if (!RewardCanBeReceived(index, isGold)) return false;
        var reward = RewardAt(index, isGold);
        if (!TryPurchaseProduct(reward.Product, isSilent))
        {
            Log.Error($"The battle pass could not give \"{reward.productName}\"");
            return false;
        }

        MarkRewardAsReceived(index, isGold);
        SaveEventProgress();
        if (!isSilent) Prize++;
        if (IsAllRewardsReceived) SendEndOfEvent(win: true);
        UpdateNotifications();
        SomethingChangedInvoke();
        return true;
    }

    /// <summary>Grants a reward that must not be refused, such as one for an ad: it waits for a purchase that is under way.</summary>
    public void ReceiveRewardInTurn(int index, bool isGold, bool isSilent)
    {
        Run(WhenFree());

        IEnumerator WhenFree()
        {
            while (productController.IsPurchasing) yield return null;
            ReceiveReward(index, isGold, isSilent);
        }
    }

    /// <summary>Grants a product, and returns whether the player has received it.</summary>
    public bool TryPurchaseProduct(ProductModel? product, bool isSilent)
    {
        // The popup opens some frames after the grant. From then on it holds the counters itself.
        var counters = isSilent ? null : Resolver.Find<IUIFreezeResourceController>();
        counters?.FreezeAll();
        var isGranted = Grant(product);
        if (!isGranted) counters?.UnfreezeAll();
        else if (!isSilent)
        {
            Resolver.Need<IPopupManager>().OpenPopup(
                BattlePassEventRewardPopup.PopupName, popup => popup.ObjectiveInit(product),
                PopupOpeningAbortCallback: _ => counters?.UnfreezeAll(), hidePreviousPopup: false);
        }
        return isGranted;
    }

    public void UpdateNotifications()
    {
        if (IsAllAvailableRewardsReceived) SetNotificationStatus(rewardGoNotification, DateTimeProvider.Now, isActive: false);
        else RemindTomorrow();
    }

    public static void SetNotificationStatus(IPushNotification? notification, DateTime date, bool isActive)
    {
        if (notification != null) Resolver.Find<SimpleNotificationManager>()?.Remind(notification, isActive ? date : null);
    }

    void RemindTomorrow() => SetNotificationStatus(rewardGoNotification, DateTimeProvider.Now.AddDays(1), isActive: true);

    IEnumerable<(int Index, bool IsGold)> Waiting(int start)
    {
        for (var index = start; index <= CurrentStageIndex; index++)
        {
            if (IsRewardWaiting(index, isGold: false)) yield return (index, false);
            if (IsRewardWaiting(index, isGold: true)) yield return (index, true);
        }
    }

    void LoadRewards(JSONClass stored)
    {
        IsGoldStatus = stored[GoldenTicketKey].AsBool;
        (ReceivedRewardBitmap, GoldReceivedRewardBitmap) = (stored[ReceivedKey].AsUInt, stored[GoldReceivedKey].AsUInt);
        if (IsGoldStatus) MarkRewardAsReceived(0, isGold: true);
        Prize = BitOperations.PopCount(ReceivedRewardBitmap >> 1) + BitOperations.PopCount(GoldReceivedRewardBitmap >> 1);

        var count = StagesTargets.Length + 1;
        (SimpleRewardSettings, GoldRewardSettings) = (new RewardSettings[count], new RewardSettings[count]);
        for (var i = 0; i < count; i++)
        {
            SimpleRewardSettings[i] = new RewardSettings(geManager, FreePrefix + i, i);
            GoldRewardSettings[i] = new RewardSettings(geManager, i == 0 ? goldenTicketProductName : GoldPrefix + i, i);
        }
    }
}
