namespace Spindrift.Modes;

/// <summary>Merges two devices' records of a daily mode.</summary>
static class DailyJoin
{
    public static TState Join<TState>(TState one, TState other, DateTime utcNow) where TState : DailyState
    {
        // End finished periods on both sides before comparing them.
        one.TurnTo(utcNow);
        other.TurnTo(utcNow);
        one.Raise(other);
        var fields = one.Fields;
        var others = other.Fields;
        fields.WindowOpened |= others.WindowOpened;

        // The keys can differ by one period if a clock was set back by too little to count.
        fields.DayKey = Earlier(fields.DayKey, others.DayKey);
        fields.WeekKey = Earlier(fields.WeekKey, others.WeekKey);

        DropPaid(fields.DayResults, others);
        DropPaid(others.DayResults, fields);
        fields.MaxClaimedDayKey = Stamp.Later(fields.MaxClaimedDayKey, others.MaxClaimedDayKey, utcNow);
        Unite(fields.PendingDays, others.PendingDays, static day => day.periodKey, static (a, b) => a.best >= b.best);
        Unite(fields.PendingWeeks, others.PendingWeeks, static week => week.periodKey, static (a, b) => a.best >= b.best);
        Unite(fields.DayResults, others.DayResults, static day => day.dayKey, IsAhead);
        Unite(fields.WeekResults, others.WeekResults, static week => week.weekKey, static (a, b) => a.best >= b.best);
        if (fields.WeekResults.Count > 1) fields.WeekResults.RemoveRange(0, fields.WeekResults.Count - 1);

        // A day settled without the other device's better score is settled again, unless its reward was paid.
        foreach (var day in fields.PendingDays.ToArray())
        {
            if (fields.DayResults.Find(result => result.dayKey == day.periodKey) is not { } result) continue;
            if (result.claimed || result.best >= day.best) fields.PendingDays.Remove(day);
            else fields.DayResults.Remove(result);
        }
        foreach (var week in fields.PendingWeeks.ToArray())
            if (fields.WeekResults.Exists(result => result.weekKey == week.periodKey && result.best >= week.best))
                fields.PendingWeeks.Remove(week);
        return one;
    }

    /// <summary>Removes unclaimed results of days that the other device has already claimed and forgotten.</summary>
    static void DropPaid(List<InfiniteDayResult> results, DailyFields paid)
    {
        var (last, known) = (paid.MaxClaimedDayKey, paid.DayResults);
        results.RemoveAll(result => InfiniteClock.IsDayAlreadyClaimed(result.dayKey, last) && !result.claimed
            && !known.Exists(same => same.dayKey == result.dayKey));
    }

    static bool IsAhead(InfiniteDayResult one, InfiniteDayResult other)
    {
        one.shown = other.shown |= one.shown;
        return one.claimed != other.claimed ? one.claimed : one.best != other.best ? one.best > other.best : one.place <= other.place;
    }

    /// <summary>Keeps the better entry for each key, sorted by key.</summary>
    static void Unite<T>(List<T> list, List<T> others, Func<T, string> key, Func<T, T, bool> isAhead)
    {
        T[] all = [.. list.Concat(others).GroupBy(key).OrderBy(static same => same.Key, StringComparer.Ordinal)
            .Select(same => same.Aggregate((one, other) => isAhead(one, other) ? one : other))];
        list.Clear();
        list.AddRange(all);
    }

    static string Earlier(string one, string other) => string.CompareOrdinal(one, other) <= 0 ? one : other;
}
