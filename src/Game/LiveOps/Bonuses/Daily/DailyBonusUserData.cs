namespace Spindrift.LiveOps;

/// <summary>The row that was drawn for the player, as a group's name and an index a day, and how far they have come in it.</summary>
public sealed class DailyBonusUserData(DailyBonusModel model) : BonusUserData(model, DailyClaimKey)
{
    const string TimesKey = "DailyBonusConsecutiveTimes", RewardsKey = "DailyBonusSelectedRewards",
        GroupKey = "DailyBonusSelectedRewardGroup", ShowedKey = "DailyBonusPopupShowed";

    /// <summary>Days claimed in this row, and so the index of the next.</summary>
    public int ConsecutiveTimes
    {
        get => Math.Max(0, GetIntPrefValue(TimesKey, 0));
        internal set => SaveIntPrefValue(TimesKey, value);
    }

    /// <summary>The popup has been open since the day began to wait.</summary>
    public bool IsPopupShowed
    {
        get => GetIntPrefValue(ShowedKey, 0) == 1;
        set => SaveIntPrefValue(ShowedKey, value ? 1 : 0);
    }

    public string SelectedRewardGroupName => GetPrefValue(GroupKey);

    /// <summary>Null when none is stored, or when it does not fit the document any more.</summary>
    public int[]? SelectedRewards
    {
        get
        {
            if (GetPrefValue(RewardsKey) is not { Length: > 0 } text) return null;
            // Stored before there were groups.
            if (SelectedRewardGroupName == "") SavePrefValue(GroupKey, DailyBonusRewardGroupsCollection.LegacyName);
            var picks = Numbers(text);
            return Group is { } group && picks.Length > 0 && picks.Length == model.TotalRewardDays && picks.Length <= group.TotalRewardDays
                && picks.Index().All(pick => pick.Item < group.products[pick.Index].Count) ? picks : null;
        }
    }

    /// <summary>The reward of each day; empty without a selection.</summary>
    public ProductModel[] Row => [.. SelectedRewards?.Select((pick, day) => Group!.products[day][pick]) ?? []];

    /// <summary>The row is full and a new day has begun, or a whole day has passed without a claim.</summary>
    public bool IsRerollRequired => (ConsecutiveTimes >= model.TotalRewardDays && IsAvailable)
        || (ConsecutiveTimes > 0 && DateTimeProvider.Now - NextDateTime >= TimeSpan.FromDays(1));

    DailyBonusRewardGroup? Group => model.rewardGroups.GetGroup(SelectedRewardGroupName);

    public void ResetConsecutiveTimes() => ConsecutiveTimes = 0;

    /// <summary>No day shows what it showed in the row before, where it has something else.</summary>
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

    // The button may be gone by tomorrow, and could not clear the mark then.
    protected override void OnBonusReceivedInternal() => (ConsecutiveTimes, IsPopupShowed) = (ConsecutiveTimes + 1, false);
}
