/*
 * Formats ratings, places and rewards for the duel league's screens. Most calls go straight to
 * InfiniteFormat, so a change there also changes the duel's texts.
 */
namespace Spindrift.Modes;

public static class DuelTableFormat
{
    public static bool DungeonUnlocked => InfiniteFormat.DungeonUnlocked;

    public static bool TimeAttackUnlocked => InfiniteFormat.TimeAttackUnlocked;

    public static string Rating(long rating) => InfiniteFormat.Score(rating);

    /// <summary>
    /// Shows a gap of at least 1: with 1060 needed, a rating of 1050 shows 10 and one of 1070 shows
    /// 1.
    /// </summary>
    public static string? ToPlace(InfiniteRewardTarget? target, long rating) =>
        target is null ? null : InfiniteText.Get("duel_to_place", target.Place, Math.Max(1, target.RingsNeeded - rating));

    public static int EffectiveKeys(InfinitePlaceReward reward, DuelTableConfig config) => InfiniteFormat.EffectiveKeys(reward, config);

    public static string Reward(InfinitePlaceReward? reward, DuelTableConfig config) => InfiniteFormat.Reward(reward, config);

    public static IReadOnlyList<InfiniteTicketReward> BlobRewards(InfinitePlaceReward? reward, DuelTableConfig config) =>
        InfiniteFormat.BlobRewards(reward, config);
}
