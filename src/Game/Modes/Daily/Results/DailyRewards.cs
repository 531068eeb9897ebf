namespace Spindrift.Modes;

/// <summary>Determines the final places of days and weeks, and pays the rewards for days.</summary>
/// <param name="grantMode">Name of the mode in its grants.</param>
public abstract class DailyRewards(DailyMode mode, string grantMode)
{
    public const string KeysCurrency = Currency.Keys, CoinsCurrency = Currency.Coins, GemsCurrency = Currency.Gems;

    public event Action? OnChanged;

    /// <summary>The unclaimed reward that was settled first.</summary>
    public InfiniteDayResult? UnclaimedReward
    {
        get
        {
            var results = DayResults;
            for (var i = 0; i < results.Count; i++)
                if (results[i].IsClaimable) return results[i];
            return null;
        }
    }

    public bool HasUnclaimedReward => UnclaimedReward != null;

    public InfiniteDayResult? DaySummaryToShow => Latest(DayResults, static result => !result.shown, static result => result.dayKey);

    public InfiniteWeekResult? LatestWeekResult =>
        Latest(mode.IsLoaded ? mode.Progress.WeekResults : null, static _ => true, static result => result.weekKey);

    IReadOnlyList<InfiniteDayResult> DayResults => mode.IsLoaded ? mode.Progress.DayResults : Array.Empty<InfiniteDayResult>();

    /// <summary>The first entry with the latest key among those that pass the filter.</summary>
    public static T? Latest<T>(IReadOnlyList<T>? list, Func<T, bool> filter, Func<T, string> key) where T : class
    {
        T? latest = null;
        for (var i = 0; i < list?.Count; i++)
            if (filter(list[i]) && (latest is null || string.CompareOrdinal(key(list[i]), key(latest)) > 0)) latest = list[i];
        return latest;
    }

    public int RewardIndex(int place) => mode.Config.RewardIndex(place);

    /// <summary>The reward for a result. If the rewards have changed since the day was settled, its place decides.</summary>
    public InfinitePlaceReward? RewardFor(InfiniteDayResult? result)
    {
        if (result is not { HasReward: true }) return null;
        var then = mode.Config.PlaceRewards.ElementAtOrDefault(result.rewardIndex);
        return then?.Contains(result.place) == true ? then : mode.Config.GetPlaceReward(result.place);
    }

    public void ProcessPending()
    {
        if (!mode.IsEnabled) return;
        foreach (var day in mode.Progress.PendingDays.ToArray())
        {
            var table = mode.Leaderboards.GetFinalTable(InfiniteLeaderboardPeriod.Day, day.periodKey, day.best);
            var result = new InfiniteDayResult
            {
                dayKey = day.periodKey, best = day.best, place = table.PlayerRank, rewardIndex = RewardIndex(table.PlayerRank),
                online = table.IsOnline,
            };
            mode.Progress.AddDayResult(result);
            mode.Analytics?.DayResult(result);
        }
        foreach (var week in mode.Progress.PendingWeeks.ToArray())
        {
            var table = mode.Leaderboards.GetFinalTable(InfiniteLeaderboardPeriod.Week, week.periodKey, week.best);
            mode.Progress.AddWeekResult(new InfiniteWeekResult
            {
                weekKey = week.periodKey, best = week.best, place = table.PlayerRank, online = table.IsOnline,
            });
        }
        Events.Tell(OnChanged);
    }

    public void MarkShown(InfiniteDayResult? result)
    {
        if (AsStored(result) is not { } stored) return;
        stored.shown = true;
        Store();
    }

    /// <summary>
    /// Pays a reward and marks it as claimed within one frame, so that both are saved together. Null if there is nothing to pay, or if a
    /// chest has to wait for the card collection.
    /// </summary>
    public InfiniteRewardGrant? Claim(InfiniteDayResult? result)
    {
        if (AsStored(result) is not { IsClaimable: true } stored) return null;
        var reward = RewardFor(stored);
        if (reward is { HasChest: true } && !ModeChest.CanGrant) return null;
        stored.claimed = true;      // set first, since listeners to the payment may check it
        var grant = reward is null ? null : Pay(reward, stored);
        Store();
        if (grant != null) mode.Analytics?.RewardClaimed(stored);
        return grant;
    }

    /// <summary>The stored result for the same day. Screens may hold one from a record that another device has replaced.</summary>
    InfiniteDayResult? AsStored(InfiniteDayResult? result) => DayResults.FirstOrDefault(stored => stored.dayKey == result?.dayKey);

    InfiniteRewardGrant Pay(InfinitePlaceReward reward, InfiniteDayResult result)
    {
        var grant = InfiniteRewardGrant.Preview(reward, mode.Config);
        (grant.Mode, grant.Place) = (grantMode, result.place);
        if (reward.HasChest) grant.Prizes = ModeChest.Grant(reward.ChestContent);
        foreach (var (currency, amount) in grant.Goods())
            Resolver.Need<IGlobalVariables>().For("day_prize").AddCurrency(currency, amount, save: true);
        (result.grantedKeys, result.grantedDuelTickets) = (grant.Keys, grant.DuelTickets);
        (result.replacedDungeonTickets, result.replacedDuelTickets) = (grant.ReplacedDungeonTickets, grant.ReplacedDuelTickets);
        return grant;
    }

    void Store()
    {
        mode.Progress.SaveResults();
        Events.Tell(OnChanged);
    }
}
