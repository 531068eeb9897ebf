namespace Spindrift.LiveOps;

/// <summary>One reward a day, drawn by weight from a group. Whichever box the player picks contains it.</summary>
public sealed class RandomDailyBonusModel(GameParametersCollection parameters) : BonusModel(parameters, Missing, Missing)
{
    public const string Kind = "RandomDailyBonus", Popup = "DailyBonusNew";

    internal const int Missing = -1;

    public readonly RandomDailyBonusRewardGroupsCollection rewardGroups = new(parameters["rewardGroups"]);

    public override string Name => Kind;

    public override string PopupName => Popup;

    public override bool IsModelAvailable => resetHour != Missing && availableFromLevel != Missing && rewardGroups.IsGroupsAvailable;

    protected override BonusUserData CreateBonusUserData() => new RandomDailyBonusUserData(this);
}
