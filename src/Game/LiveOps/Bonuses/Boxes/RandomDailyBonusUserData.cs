namespace Spindrift.LiveOps;

/// <summary>Draws the day's reward and keeps it on this device until it is taken, so closing the boxes does not draw another.</summary>
public sealed class RandomDailyBonusUserData(RandomDailyBonusModel model) : BonusUserData(model, DailyClaimKey)
{
    const string CounterKey = "RandomDailyBonusLastUserLevelAndCounter", QuestsKey = "RandomDailyBonusLastUserCompletedQuests",
        SavedKey = "RandomDailyBonusSavedReward";

    /// <summary>After this many draws without progress, the player moves to the next group, up to the last.</summary>
    const int RollsPerGroup = 5, LastGroup = 2;

    /// <summary>The contents of the boxes not chosen.</summary>
    public List<RandomDailyBonusReward> RemainingRewards { get; private set; } = [];

    public (ProductModel? Product, bool CanDouble) RollNewReward()
    {
        var groups = model.rewardGroups;
        if (Numbers(Preferences.GetText(SavedKey)) is not [var group, var drawn] || drawn >= groups.GetRewardsFromGroup(group).Count)
        {
            group = Math.Min(ChangeRewardGroup(), groups.rewardGroups.Count - 1);
            drawn = groups.GetRolledRewardsFromGroup(group).Drawn;
            Preferences.Set(SavedKey, $"{group},{drawn}");
            Saving.Soon();
        }
        var rewards = groups.GetRewardsFromGroup(group);
        RemainingRewards = [.. rewards.Where((_, i) => i != drawn)];
        return rewards.ElementAtOrDefault(drawn) is { } reward ? (reward.Product, reward.CanDouble) : (null, false);
    }

    public void ClearSavedReward() => Preferences.Set(SavedKey, "");

    protected override void OnBonusReceivedInternal() => ClearSavedReward();

    /// <summary>Counts this draw and returns its group. Players who are stuck get richer boxes.</summary>
    static int ChangeRewardGroup()
    {
        var quests = Resolver.Find<IDialoguesModule>()?.GetQuestCount(QuestState.Abandoned) ?? 0;
        var isSame = GetIntPrefValue(QuestsKey, -1) == quests;
        var rolls = isSame && Numbers(GetPrefValue(CounterKey)) is [var level, < int.MaxValue and var counter] && level == UserLevel
            ? counter + 1
            : 1;
        SavePrefValue(CounterKey, $"{UserLevel},{rolls}");
        SaveIntPrefValue(QuestsKey, quests);
        return Math.Min(rolls / RollsPerGroup, LastGroup);
    }
}
