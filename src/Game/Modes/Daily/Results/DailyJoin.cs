namespace Spindrift.Modes;

/// <summary>Makes one record of what two devices have of a daily mode.</summary>
static class DailyJoin
{
    public static TState Join<TState>(TState one, TState other, DateTime utcNow) where TState : DailyState
    {
        // What one knows to be over is a result before the two are compared.
        one.TurnTo(utcNow);
        other.TurnTo(utcNow);
        one.Raise(other);
        var fields = one.Fields;
        var others = other.Fields;
        fields.WindowOpened |= others.WindowOpened;

        // They differ by a period where a clock was set back by so little that it does not count.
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

        // A day that was settled without the other device's best gets its place anew, unless it has paid.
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

    /// <summary>A reward that was claimed on one device is forgotten there, and may still wait on the other.</summary>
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

    /// <summary>Of each key the one that is ahead, in the order of the keys.</summary>
    static void Unite<T>(List<T> list, List<T> others, Func<T, string> key, Func<T, T, bool> isAhead)
    {
        T[] all = [.. list.Concat(others).GroupBy(key).OrderBy(static same => same.Key, StringComparer.Ordinal)
            .Select(same => same.Aggregate((one, other) => isAhead(one, other) ? one : other))];
        list.Clear();
        list.AddRange(all);
    }

    static string Earlier(string one, string other) => string.CompareOrdinal(one, other) <= 0 ? one : other;
}
