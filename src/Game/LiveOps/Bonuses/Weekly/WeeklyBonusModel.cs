using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>A list of rewards that is shown a week at a time, and a bar whose marks pay more. A missed day costs nothing.</summary>
public sealed class WeeklyBonusModel(GameParametersCollection parameters) : BonusModel(parameters)
{
    public const string Kind = "WeeklyDailyBonus", Popup = "DailyBonus/DailyBonusPopup";

    public readonly int countRewardInGroup = parameters.GetInt("countRewardInGroup", 7);

    /// <summary>Null for a name that is no product: that day or mark counts, and gives nothing.</summary>
    public readonly ProductModel?[] rewardProducts = Named(parameters["rewards"]),
        progressRewardProducts = Named(parameters["progressRewards"]);

    public override string Name => Kind;

    public override string PopupName => Popup;

    public override bool IsModelAvailable => rewardProducts.Length > 0 && countRewardInGroup > 0;

    public WeeklyBonusUserData weeklyUserData => (WeeklyBonusUserData)userData;

    /// <summary>The place of the next claim in the week that is shown.</summary>
    public int CurrentRewardIndex => weeklyUserData.ConsecutiveTimes % countRewardInGroup;

    /// <summary>Where that week begins in the list.</summary>
    public int StartRewardGroupIndex => (weeklyUserData.ConsecutiveTimes - CurrentRewardIndex) % rewardProducts.Length;

    protected override BonusUserData CreateBonusUserData() => new WeeklyBonusUserData(this);

    static ProductModel?[] Named(GameParametersCollection names) =>
        [.. names.Items().Select(static name => Products.Named(name.AsString("")))];
}

public sealed class WeeklyBonusUserData(WeeklyBonusModel model) : BonusUserData(model, ClaimKey)
{
    public const string ClaimKey = "WeeklyBonusLastReceivedTimeStamp";

    const string TimesKey = "WeeklyBonusConsecutiveTimes";

    /// <summary>Claims since the bar was last full.</summary>
    public int ConsecutiveTimes
    {
        get => Math.Max(0, GetIntPrefValue(TimesKey, 0));
        internal set => SaveIntPrefValue(TimesKey, value);
    }

    public void ResetConsecutiveTimes() => ConsecutiveTimes = 0;

    protected override void OnBonusReceivedInternal() => ConsecutiveTimes++;
}
