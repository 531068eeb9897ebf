namespace Spindrift.Leaderboards;

/// <summary>Calculates the league points of a run.</summary>
public static class RankPointsCalculator
{
    public static float CalculateBaseRp(int ringsDestroyed, int stageReached, int coinsEarned, LeaderboardConfig config) =>
        config.KRing * ringsDestroyed + config.KStage * stageReached + config.KCoin * coinsEarned;

    public static float ApplyBooster(float baseRp, bool boosterActive, float boosterMultiplier) =>
        boosterActive ? baseRp * boosterMultiplier : baseRp;

    /// <summary>Reduces the points beyond the day's cap. The day's count keeps fractions.</summary>
    public static int ApplySoftCap(float boostedRp, float dailyEarned, LeaderboardConfig config, out float newDailyEarned)
    {
        var inFull = Math.Min(boostedRp, Math.Max(0, config.DailyRpSoftCap - dailyEarned));
        var awarded = inFull + (boostedRp - inFull) * config.AfterCapMultiplier;
        newDailyEarned = dailyEarned + awarded;
        return (int)awarded;
    }

    public static int CalculateFinalRp(int ringsDestroyed, int stageReached, int coinsEarned, float dailyEarned, bool boosterActive,
        LeaderboardConfig config, out float baseRp, out float boostedRp, out float newDailyEarned)
    {
        baseRp = CalculateBaseRp(ringsDestroyed, stageReached, coinsEarned, config);
        boostedRp = ApplyBooster(baseRp, boosterActive, config.ScoreBoosterMultiplier);
        return ApplySoftCap(boostedRp, dailyEarned, config, out newDailyEarned);
    }
}
