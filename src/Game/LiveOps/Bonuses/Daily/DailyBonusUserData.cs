namespace Spindrift.LiveOps;

/// <summary>The row drawn for the player (a group's name and one index per day), and their progress in it.</summary>
public sealed class DailyBonusUserData(DailyBonusModel model) : BonusUserData(model, DailyClaimKey)
{
    const string TimesKey = "DailyBonusConsecutiveTimes", RewardsKey = "DailyBonusSelectedRewards",
        GroupKey = "DailyBonusSelectedRewardGroup", ShowedKey = "DailyBonusPopupShowed";

    /// <summary>How many days of this row are claimed, which is also the index of the next.</summary>
    public int ConsecutiveTimes
    {
        get => Math.Max(0, GetIntPrefValue(TimesKey, 0));
        internal set => SaveIntPrefValue(TimesKey, value);
    }

    /// <summary>Whether the popup has been opened since the current day's reward became available.</summary>
    public bool IsPopupShowed
    {
        get => GetIntPrefValue(ShowedKey, 0) == 1;
        set => SaveIntPrefValue(ShowedKey, value ? 1 : 0);
    }

    public string SelectedRewardGroupName => GetPrefValue(GroupKey);

    /// <summary>The drawn index for each day; null if none is stored or it no longer fits the document.</summary>
    public int[]? SelectedRewards
    {
        get
        {
            if (GetPrefValue(RewardsKey) is not { Length: > 0 } text) return null;
            // Records from before there were groups have no name.
            if (SelectedRewardGroupName == "") SavePrefValue(GroupKey, DailyBonusRewardGroupsCollection.LegacyName);
            var picks = Numbers(text);
            return Group is { } group && picks.Length > 0 && picks.Length == model.TotalRewardDays && picks.Length <= group.TotalRewardDays
                && picks.Index().All(pick => pick.Item < group.products[pick.Index].Count) ? picks : null;
        }
    }

    /// <summary>The reward of each day; empty if no row was drawn.</summary>
    public ProductModel[] Row => [.. SelectedRewards?.Select((pick, day) => Group!.products[day][pick]) ?? []];

    /// <summary>Whether a new row is due: this one is full and a new day has begun, or a whole day has passed without a claim.</summary>
    public bool IsRerollRequired => (ConsecutiveTimes >= model.TotalRewardDays && IsAvailable)
        || (ConsecutiveTimes > 0 && DateTimeProvider.Now - NextDateTime >= TimeSpan.FromDays(1));

    DailyBonusRewardGroup? Group => model.rewardGroups.GetGroup(SelectedRewardGroupName);

    public void ResetConsecutiveTimes() => ConsecutiveTimes = 0;

    /// <summary>Draws a new row. Where possible, each day differs from the previous row.</summary>
    public void RollNewRewards()
    {
        if (model.rewardGroups.GetRandomBonusRewardGroup(UserLevel) is not { } group) return;
        var before = SelectedRewards is { } last && SelectedRewardGroupName == group.name && last.Length == group.TotalRewardDays
            ? last
            : null;
        SavePrefValue(RewardsKey, string.Join(',', group.products.Select(Draw)));
        SavePrefValue(GroupKey, group.name);

        int Draw(List<ProductModel> rewards, int day)
        {
            if (rewards.Count == 0) return 0;
            var pick = Dice.Range(0, rewards.Count);
            return pick == before?[day] ? (pick + 1) % rewards.Count : pick;
        }
    }

    // Clears the mark now, since the button that would do so may be gone by tomorrow.
    protected override void OnBonusReceivedInternal() => (ConsecutiveTimes, IsPopupShowed) = (ConsecutiveTimes + 1, false);
}
