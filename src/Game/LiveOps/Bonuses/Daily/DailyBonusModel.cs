namespace Spindrift.LiveOps;

/// <summary>Rewards for consecutive days. The row restarts when it is full or a day was missed.</summary>
public sealed class DailyBonusModel(GameParametersCollection parameters) : BonusModel(parameters)
{
    public const string Kind = "DailyBonus", Popup = "DailyBonus/DailyBonus";

    public readonly DailyBonusRewardGroupsCollection rewardGroups = new(parameters["rewardGroups"]);

    public override string Name => Kind;

    public override string PopupName => Popup;

    public int TotalRewardDays => rewardGroups.TotalRewardDays;

    public DailyBonusUserData dailyUserData => (DailyBonusUserData)userData;

    protected override BonusUserData CreateBonusUserData() => new DailyBonusUserData(this);
}
