using System.Numerics;
using Spindrift.Engagement;

namespace Spindrift.LiveOps;

/// <summary>The two tracks. Reward 0 is there from the start, and reward i once i stages are completed.</summary>
public sealed partial class BattlePassEvent
{
    internal const string ReceivedKey = "completed", GoldReceivedKey = "goldcompleted";

    const string FreePrefix = "battle_pass_reward_stage_", GoldPrefix = "battle_pass_gold_reward_stage_";

    /// <summary>Reminds of a reward that waits.</summary>
    public IPushNotification? rewardGoNotification;

    ProductModel? fakeTotalRewardProduct;

    public RewardSettings[] SimpleRewardSettings { get; private set; } = [];

    /// <summary>The first is the ticket itself.</summary>
    public RewardSettings[] GoldRewardSettings { get; private set; } = [];

    public uint ReceivedRewardBitmap { get; private set; }

    public uint GoldReceivedRewardBitmap { get; private set; }

    /// <summary>Beyond <see cref="CurrentStageIndex"/> when none waits.</summary>
    public int FirstNotReceivedReward => Math.Min(
        CurrentStageIndex + 1, BitOperations.TrailingZeroCount(~(ReceivedRewardBitmap & (IsGoldStatus ? GoldReceivedRewardBitmap : ~0u))));

    public bool IsAllAvailableRewardsReceived => FirstNotReceivedReward > CurrentStageIndex;

    /// <summary>Of both tracks, so never without the ticket.</summary>
    public bool IsAllRewardsReceived =>
        BitOperations.TrailingZeroCount(~(ReceivedRewardBitmap & GoldReceivedRewardBitmap)) > StagesTargets.Length;

    /// <summary>All that waited when it was first asked for, which is at the end of the season.</summary>
    public ProductModel FakeTotalRewardProduct =>
        fakeTotalRewardProduct ??= Sum("battlePassFakeProduct", Waiting(0).Select(each => RewardAt(each.Index, each.IsGold)));

    public RewardSettings RewardAt(int index, bool isGold) => (isGold ? GoldRewardSettings : SimpleRewardSettings)[index];

    public bool IsRewardReceived(int index, bool isGold) => ((isGold ? GoldReceivedRewardBitmap : ReceivedRewardBitmap) >> index & 1) == 1;

    /// <summary>It was reached, on a track that the player has, and was not taken.</summary>
    public bool IsRewardWaiting(int index, bool isGold) =>
        index >= 0 && index <= CurrentStageIndex && (IsGoldStatus || !isGold) && !IsRewardReceived(index, isGold);

    public bool RewardCanBeReceived(int index, bool isGold) =>
        IsActive && !productController.IsPurchasing && IsRewardWaiting(index, isGold);

    /// <summary>Stores nothing.</summary>
    public void MarkRewardAsReceived(int index, bool isGold)
    {
        if (isGold) GoldReceivedRewardBitmap |= 1u << index;
        else ReceivedRewardBitmap |= 1u << index;
    }

    /// <summary>The goods and their mark change within the call, and so land in one save.</summary>
    /// <param name="isSilent">Without the popup that shows them.</param>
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

    /// <summary>For one that must not be refused, as after an ad: it waits for a purchase that is under way.</summary>
    public void ReceiveRewardInTurn(int index, bool isGold, bool isSilent) => InTurn(() => ReceiveReward(index, isGold, isSilent));

    /// <summary>Whether the player has got it.</summary>
    public bool TryPurchaseProduct(ProductModel? product, bool isSilent)
    {
        // The popup comes some frames after the goods: until they have flown out of it, the counters wait.
        var counters = isSilent ? null : Resolver.Find<IUIFreezeResourceController>();
        counters?.FreezeAll();
        var isGranted = Grant(product);
        if (!isGranted) counters?.UnfreezeAll();
        else if (!isSilent)
            OpenPopup(BattlePassEventRewardPopup.PopupName, [product], () => counters?.UnfreezeAll(), hidePreviousPopup: false);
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

    void InTurn(Action grant, bool isClosing = false)
    {
        Run(WhenFree());

        IEnumerator WhenFree()
        {
            while (productController.IsPurchasing || isClosing && !OtherDevices.MayClose) yield return null;
            grant();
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
