using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Daily rewards shown a week at a time, and a progress bar with extra rewards. Missing a day costs nothing.</summary>
public sealed class WeeklyBonusModel(GameParametersCollection parameters) : BonusModel(parameters)
{
    public const string Kind = "WeeklyDailyBonus", Popup = "DailyBonus/DailyBonusPopup";

    public readonly int countRewardInGroup = parameters.GetInt("countRewardInGroup", 7);

    /// <summary>The daily rewards. A name without a product gives null: its day counts but has no reward.</summary>
    public readonly ProductModel?[] rewardProducts = Named(parameters["rewards"]),
        progressRewardProducts = Named(parameters["progressRewards"]);

    public override string Name => Kind;

    public override string PopupName => Popup;

    public override bool IsModelAvailable => rewardProducts.Length > 0 && countRewardInGroup > 0;

    public WeeklyBonusUserData weeklyUserData => (WeeklyBonusUserData)userData;

    /// <summary>Index of the next reward within the week shown.</summary>
    public int CurrentRewardIndex => weeklyUserData.ConsecutiveTimes % countRewardInGroup;

    /// <summary>Index in the list of the first reward of the week shown.</summary>
    public int StartRewardGroupIndex => (weeklyUserData.ConsecutiveTimes - CurrentRewardIndex) % rewardProducts.Length;

    protected override BonusUserData CreateBonusUserData() => new WeeklyBonusUserData(this);

    static ProductModel?[] Named(GameParametersCollection names) =>
        [.. names.Items().Select(static name => Products.Named(name.AsString("")))];
}

public sealed class WeeklyBonusUserData(WeeklyBonusModel model) : BonusUserData(model, ClaimKey)
{
    public const string ClaimKey = "WeeklyBonusLastReceivedTimeStamp";

    const string TimesKey = "WeeklyBonusConsecutiveTimes";

    /// <summary>The number of claims since the bar was last full.</summary>
    public int ConsecutiveTimes
    {
        get => Math.Max(0, GetIntPrefValue(TimesKey, 0));
        internal set => SaveIntPrefValue(TimesKey, value);
    }

    public void ResetConsecutiveTimes() => ConsecutiveTimes = 0;

    protected override void OnBonusReceivedInternal() => ConsecutiveTimes++;
}
