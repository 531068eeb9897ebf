namespace Spindrift.LiveOps;

/// <summary>Merges two devices' records of quests, calendar and pickup.</summary>
static class DailyQuestsJoin
{
    const int Whole = 1000;

    public static DailyQuestPlayerState Join(DailyQuestPlayerState one, DailyQuestPlayerState other, DateTime utcNow)
    {
        (one, other) = (DailyQuestsManager.Repaired(one), DailyQuestsManager.Repaired(other));
        one.currentDay = Join(one.currentDay, other.currentDay, utcNow);
        if (Order(other.loginCalendar).CompareTo(Order(one.loginCalendar)) > 0) one.loginCalendar = other.loginCalendar;
        one.dailyPickup.lastClaimedAtUtc = Stamp.Later(one.dailyPickup.lastClaimedAtUtc, other.dailyPickup.lastClaimedAtUtc, utcNow);
        one.lastTrustedSyncUtc = Stamp.Later(one.lastTrustedSyncUtc, other.lastTrustedSyncUtc, utcNow);
        one.cooldowns =
        [
            .. from cooldown in one.cooldowns.Concat(other.cooldowns)
               group cooldown.lastUsedDayId by cooldown.templateId into days
               orderby days.Key
               select new TemplateCooldown { templateId = days.Key, lastUsedDayId = days.Aggregate((a, b) => Stamp.Later(a, b, utcNow)) },
        ];
        return one;

        // The calendar claimed last wins. Both may have been claimed on one day, if a new device had not yet synchronised.
        (long Day, int Streak, long Moment) Order(LoginCalendarState calendar)
        {
            var claimed = calendar.lastClaimedAtUtc;
            return (Stamp.Of(claimed.Length > 10 ? claimed[..10] : "", utcNow), calendar.streakDays, Stamp.Of(claimed, utcNow));
        }
    }

    /// <summary>Merges the quests of two days. Each device draws its own for a day; those with more progress are kept.</summary>
    public static DailyQuestDayState? Join(DailyQuestDayState? one, DailyQuestDayState? other, DateTime utcNow)
    {
        if (one is null || other is null) return one ?? other;
        var order = Stamp.Of(one.dayId, utcNow).CompareTo(Stamp.Of(other.dayId, utcNow));
        if (order != 0) return order > 0 ? one : other;

        // An exchanged quest has no progress, but the one that it replaced must not return.
        if (one.generatedAtUtc == other.generatedAtUtc) order = Rerolls(one).CompareTo(Rerolls(other));
        if (order == 0) order = one.quests.Sum(Done).CompareTo(other.quests.Sum(Done));
        if (order == 0) order = string.CompareOrdinal(other.generatedAtUtc, one.generatedAtUtc);
        var (day, left) = order >= 0 ? (one, other) : (other, one);
        foreach (var quest in day.quests)
        {
            if (Array.Find(left.quests, same => same.templateId == quest.templateId) is not { } same) continue;
            if (Rank(same.state) > Rank(quest.state)) quest.state = same.state;
            quest.currentValue = Math.Max(quest.currentValue, same.currentValue);
            quest.rewardClaimed |= same.rewardClaimed;
        }
        day.claimedThresholds = [.. day.claimedThresholds.Union(left.claimedThresholds).Order()];
        day.claimedDailyPoints = Math.Max(day.claimedDailyPoints, left.claimedDailyPoints);
        day.freeRerollsUsed = Math.Max(day.freeRerollsUsed, left.freeRerollsUsed);
        day.adRerollsUsed = Math.Max(day.adRerollsUsed, left.adRerollsUsed);
        return day;
    }

    static int Rerolls(DailyQuestDayState day) => day.freeRerollsUsed + day.adRerollsUsed;

    static long Done(DailyQuestInstance quest) => (long)quest.currentValue * Whole / Math.Max(1, quest.targetValue)
        + quest.state switch { DailyQuestState.Claimed => 2 * Whole, DailyQuestState.ReadyToClaim => Whole, _ => 0 };

    static int Rank(DailyQuestState state) => state switch
    {
        DailyQuestState.Claimed => 5,
        DailyQuestState.ReadyToClaim => 4,
        DailyQuestState.Expired => 3,
        DailyQuestState.Disabled => 2,
        DailyQuestState.Active => 1,
        _ => 0,
    };
}
