/*
 * Turns values of the daily modes into display text. Phrases are looked up by key in InfiniteText
 * or TimeAttackText, while plain numbers, places and dates are put together here. Reward texts
 * start from InfiniteRewardGrant.Preview, not from the raw reward, so they show what the grant
 * would hold under the given config. Nothing is stored, but results vary with the language and the
 * clock.
 */
using System.Globalization;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>Formats places, times, dates and rewards for all daily modes.</summary>
public static class InfiniteFormat
{
    /// <summary>Shown in place of a missing place or score.</summary>
    public const string Nothing = "—";

    public static bool DungeonUnlocked => ModeTickets.IsOpen(ModeTickets.Dungeon);

    public static bool TimeAttackUnlocked => ModeTickets.IsOpen(ModeTickets.TimeAttack);

    public static string Timer(TimeSpan span) => TimeUtils.Clock(span);

    /// <summary>
    /// From one day up, minutes are dropped: 1 day, 2 hours and 5 minutes passes 1 and "02" to the
    /// text.
    /// </summary>
    public static string LongTimer(TimeSpan span) =>
        span.TotalDays < 1 ? Timer(span) : InfiniteText.Get("inf_days_hours", span.Days, $"{span.Hours:00}");

    public static string Date(string dayKey)
    {
        // Text that is not a valid key is returned unchanged.
        if (InfiniteClock.ParseKey(dayKey) is not { } date) return dayKey;
        var culture = Localization.language switch
        {
            "Russian" => "ru-RU",
            "German" => "de-DE",
            "French" => "fr-FR",
            "Portuguese" => "pt-BR",
            _ => null,
        };
        // "M" is the culture's own month and day pattern, so word order follows the language.
        // Other languages get English, such as "March 5".
        return culture is null
            ? date.ToString("MMMM d", CultureInfo.InvariantCulture)
            : date.ToString("M", CultureInfo.GetCultureInfo(culture));
    }

    public static string Score(long score) => score < 1 ? Nothing : $"{score}";

    public static string Place(int rank) => rank < 1 ? Nothing : $"#{rank}";

    public static string Places(InfinitePlaceReward reward) =>
        reward.FromPlace == reward.ToPlace ? $"{reward.FromPlace}" : $"{reward.FromPlace}–{reward.ToPlace}";

    public static string Updated(InfiniteLeaderboardTable table)
    {
        // Checked first, so a failed refresh hides the age of the rows.
        if (table.RefreshFailed) return InfiniteText.Get("inf_update_failed");
        // The cast drops fractions, so 119 seconds count as 1 minute. A negative age, after the
        // clock moves back, reads as just updated.
        var minutes = (long)(InfiniteClock.UtcNow - table.UpdatedUtc).TotalMinutes;
        return minutes < 1 ? InfiniteText.Get("inf_updated_now") : InfiniteText.Get("inf_updated_min", minutes);
    }

    /// <summary>The reward's keys, including those paid in place of tickets for closed modes.</summary>
    public static int EffectiveKeys(InfinitePlaceReward reward, DailyConfig config) => InfiniteRewardGrant.Preview(reward, config).Keys;

    /// <summary>The reward in one line, such as "Gold chest + 20 keys + 10 gems".</summary>
    public static string Reward(InfinitePlaceReward? reward, DailyConfig config)
    {
        if (reward is null) return InfiniteText.Get("inf_reward_none");
        var grant = InfiniteRewardGrant.Preview(reward, config);
        // Keys are listed even when 0; the other goods only when above 0. The chest is inserted in
        // front of them.
        List<string> parts = [InfiniteText.Get("inf_reward_keys", grant.Keys)];
        if (reward.HasChest) parts.Insert(0, InfiniteText.Get("inf_chest_" + reward.Chest));
        if (grant.Gems > 0) parts.Add(InfiniteText.Get("inf_reward_gems", grant.Gems));
        if (grant.DuelTickets > 0) parts.Add(InfiniteText.Get("inf_duel_tickets", grant.DuelTickets));
        if (grant.DungeonTickets > 0) parts.Add(InfiniteText.Get("dng_tickets_n", grant.DungeonTickets));
        if (grant.TimeAttackTickets > 0) parts.Add(TimeAttackText.Get("ta_tickets_n", grant.TimeAttackTickets));
        return string.Join(" + ", parts);
    }

    /// <summary>Everything in a reward except the chest.</summary>
    public static IReadOnlyList<InfiniteTicketReward> BlobRewards(InfinitePlaceReward? reward, DailyConfig config) =>
        reward is null ? [] : InfiniteRewardGrant.Preview(reward, config).Goods();
}
