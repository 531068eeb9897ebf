using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>Formats milliseconds for Time Attack. Negative values count as 0, except in <see cref="Delta"/>.</summary>
public static class TimeAttackFormat
{
    public static string DecimalSeparator => Numbers.Language.NumberDecimalSeparator;

    public static bool DuelUnlocked => ModeTickets.IsOpen(ModeTickets.Duel);

    public static bool DungeonUnlocked => InfiniteFormat.DungeonUnlocked;

    /// <summary>Formats a time as "02:05".</summary>
    public static string Table(long ms) => ms < 1 ? InfiniteFormat.Nothing : $"{ms / 60_000:00}:{ms / 1000 % 60:00}";

    /// <summary>Formats a time as "2:05.4".</summary>
    public static string Precise(long ms)
    {
        var tenths = Math.Max(0, ms) / 100;
        return $"{tenths / 600}:{tenths / 10 % 60:00}{DecimalSeparator}{tenths % 10}";
    }

    /// <summary>Formats seconds as "1.1", rounded up so that remaining time is never shown as 0.</summary>
    public static string Seconds(long ms) => Tenths(ms < 1 ? 0 : (ms - 1) / 100 + 1);

    /// <summary>Formats a change as "+1.5 s" or "−10 s".</summary>
    public static string Delta(long ms)
    {
        var tenths = (Math.Abs(ms / 10) + 5) / 10;
        return TimeAttackText.Get("ta_seconds_delta", (ms < 0 ? "−" : "+") + (tenths % 10 == 0 ? $"{tenths / 10}" : Tenths(tenths)));
    }

    public static string Multiplier(float value) => Numbers.Text(value);

    public static string Countdown(TimeSpan left) => InfiniteFormat.Timer(left);

    /// <summary>
    /// Tells how much time is missing to a place. The text can name it in seconds or, from a minute on, as the run's clock does.
    /// </summary>
    public static string? ToPlace(InfiniteRewardTarget? target, long bestMs)
    {
        if (target is null) return null;
        var missing = target.RingsNeeded - bestMs;
        var (seconds, roundedUp) = (Seconds(missing), missing + 99);
        return TimeAttackText.Get("ta_to_place", target.Place, seconds,
            roundedUp < 60_000 ? TimeAttackText.Get("ta_seconds_delta", seconds) : Precise(roundedUp));
    }

    public static int EffectiveKeys(InfinitePlaceReward reward, TimeAttackConfig config) => InfiniteFormat.EffectiveKeys(reward, config);

    public static string Reward(InfinitePlaceReward? reward, TimeAttackConfig config) => InfiniteFormat.Reward(reward, config);

    public static IReadOnlyList<InfiniteTicketReward> BlobRewards(InfinitePlaceReward? reward, TimeAttackConfig config) =>
        InfiniteFormat.BlobRewards(reward, config);

    static string Tenths(long tenths) => $"{tenths / 10}{DecimalSeparator}{tenths % 10}";
}
