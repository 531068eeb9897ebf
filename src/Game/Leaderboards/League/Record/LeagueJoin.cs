namespace Spindrift.Leaderboards;

/// <summary>Merges the league records of two devices.</summary>
static class LeagueJoin
{
    public static PlayerLeaderboardSaveData Join(PlayerLeaderboardSaveData one, PlayerLeaderboardSaveData other, DateTime utcNow)
    {
        var (week, left) = IsAhead(one, other, utcNow) ? (one, other) : (other, one);
        if (LeaderboardCycleManager.IsSameTrustedDay(left.dailyRpDayTs, week.dailyRpDayTs))
            week.dailyRpEarned = Math.Max(week.dailyRpEarned, left.dailyRpEarned);
        else if (IsLater(left.dailyRpDayTs, week.dailyRpDayTs))
            (week.dailyRpEarned, week.dailyRpDayTs) = (left.dailyRpEarned, left.dailyRpDayTs);
        if (left.recentRunRpHistory.Count > week.recentRunRpHistory.Count) week.recentRunRpHistory = left.recentRunRpHistory;
        if (IsLater(left.scoreBoosterState.activationTs, week.scoreBoosterState.activationTs))
            week.scoreBoosterState = left.scoreBoosterState;
        if (IsLater(left.lastBoardOpenTs, week.lastBoardOpenTs)) week.lastBoardOpenTs = left.lastBoardOpenTs;
        if (IsLater(left.lastLeaderboardNotifSentTs, week.lastLeaderboardNotifSentTs))
            week.lastLeaderboardNotifSentTs = left.lastLeaderboardNotifSentTs;
        if (left.cycleId == week.cycleId)
            week.leaderboardNotifsSentThisCycle = Math.Max(week.leaderboardNotifsSentThisCycle, left.leaderboardNotifsSentThisCycle);
        week.claimedCycleRewards = [.. week.claimedCycleRewards.Union(left.claimedCycleRewards).Order(StringComparer.Ordinal)];
        week.pendingRewards =
        [
            .. from prize in week.pendingRewards.Concat(left.pendingRewards)
               group prize by prize.cycleId into prizes
               orderby prizes.Key.Length, prizes.Key
               select prizes.OrderByDescending(static prize => prize.isClaimed).ThenBy(static prize => prize.finalRank).First(),
        ];
        foreach (var prize in week.pendingRewards) prize.isClaimed |= week.claimedCycleRewards.Contains(prize.cycleId);
        return week;

        bool IsLater(long a, long b) => Stamp.OfUnix(a, utcNow) > Stamp.OfUnix(b, utcNow);
    }

    /// <summary>Whether the first record wins: the later week does, and within one week the one with more points.</summary>
    static bool IsAhead(PlayerLeaderboardSaveData one, PlayerLeaderboardSaveData other, DateTime utcNow)
    {
        var order = Stamp.OfUnix(one.cycleStartTs, utcNow).CompareTo(Stamp.OfUnix(other.cycleStartTs, utcNow));
        if (order > 0) return !IsToBeClosedBefore(other, one);
        if (order < 0) return IsToBeClosedBefore(one, other);
        order = one.playerRp.CompareTo(other.playerRp);
        if (order == 0) order = other.playerTieBreakerTs.CompareTo(one.playerTieBreakerTs);
        return order != 0 ? order > 0 : LatestDrift(one) >= LatestDrift(other);
    }

    static long LatestDrift(PlayerLeaderboardSaveData data) =>
        data.localWindowBots.Select(static bot => bot.lastUpdateTs).DefaultIfEmpty().Max();

    /// <summary>
    /// Whether a played week must still be closed before the next one counts. A device that missed the week starts the next with nothing;
    /// the played record then continues, until its device closes it and its prize is known.
    /// </summary>
    static bool IsToBeClosedBefore(PlayerLeaderboardSaveData week, PlayerLeaderboardSaveData next) =>
        week.playerRp > week.seedRp && next.playerRp <= next.seedRp && !next.claimedCycleRewards.Contains(week.cycleId)
        && !next.pendingRewards.Exists(prize => prize.cycleId == week.cycleId);
}
