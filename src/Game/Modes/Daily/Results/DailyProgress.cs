namespace Spindrift.Modes;

/// <summary>
/// The player's progress in a daily mode. A finished period is pending until its place is known, then remains as a result until shown and
/// claimed. Changes are stored before events are raised, and listeners may call back.
/// </summary>
public abstract class DailyProgress
{
    Action _save = null!;

    public event Action? OnStateChanged;

    /// <summary>Key of the day being counted. If the clock was set back, this can be tomorrow.</summary>
    public string DayKey => Fields.DayKey;

    public string WeekKey => Fields.WeekKey;

    public bool WindowOpened => Fields.WindowOpened;

    public IReadOnlyList<InfinitePeriodResult> PendingDays => Fields.PendingDays;

    public IReadOnlyList<InfinitePeriodResult> PendingWeeks => Fields.PendingWeeks;

    public IReadOnlyList<InfiniteDayResult> DayResults => Fields.DayResults;

    public IReadOnlyList<InfiniteWeekResult> WeekResults => Fields.WeekResults;

    private protected DailyState Stored { get; private set; } = null!;

    DailyFields Fields => Stored.Fields;

    /// <summary>The latest key of the list; empty if there is none.</summary>
    public static string LatestKey<T>(IEnumerable<T> list, Func<T, string> key) => list.Select(key).Max(StringComparer.Ordinal) ?? "";

    /// <summary>The best score of the current period; 0 if the mode was not played.</summary>
    public int Best(InfiniteLeaderboardPeriod period) => Stored.Best(period) ?? 0;

    /// <summary>Starts new periods if they are due; returns whether a day or week has begun.</summary>
    public bool CheckPeriodReset(DateTime utcNow)
    {
        if (!Stored.TurnTo(utcNow)) return false;
        CorrectKeys(utcNow);
        SaveAndNotify();
        return true;
    }

    public void MarkWindowOpened() => Mark(ref Fields.WindowOpened);

    /// <summary>Adds the result of a pending day. Days up to the last one claimed are ignored, so that none pays twice.</summary>
    public void AddDayResult(InfiniteDayResult result)
    {
        var (day, results) = (result.dayKey, Fields.DayResults);
        Remove(Fields.PendingDays, day);
        if (!InfiniteClock.IsDayAlreadyClaimed(day, InfiniteClock.MaxClaimedDayKey(results, Fields.MaxClaimedDayKey)))
        {
            results.RemoveAll(known => known.dayKey == day);
            results.Add(result);
        }
        SaveAndNotify();
    }

    /// <summary>Adds the result of a pending week. Only the latest is kept.</summary>
    public void AddWeekResult(InfiniteWeekResult result)
    {
        var results = Fields.WeekResults;
        Remove(Fields.PendingWeeks, result.weekKey);
        if (string.CompareOrdinal(result.weekKey, LatestKey(results, static known => known.weekKey)) >= 0)
        {
            results.Clear();
            results.Add(result);
        }
        SaveAndNotify();
    }

    /// <summary>Call after a result was shown or claimed. Removes those that are no longer needed, except the latest.</summary>
    public void SaveResults()
    {
        var results = Fields.DayResults;
        Fields.MaxClaimedDayKey = InfiniteClock.MaxClaimedDayKey(results, Fields.MaxClaimedDayKey);
        var latest = LatestKey(results, static result => result.dayKey);
        results.RemoveAll(result => result.shown && !result.IsClaimable && result.dayKey != latest);
        SaveAndNotify();
    }

    public void RemovePendingDay(string periodKey)
    {
        if (Remove(Fields.PendingDays, periodKey)) SaveAndNotify();
    }

    public void RemovePendingWeek(string periodKey)
    {
        if (Remove(Fields.PendingWeeks, periodKey)) SaveAndNotify();
    }

    public void SaveAndNotify()
    {
        Save();
        Events.Tell(OnStateChanged);
    }

    /// <summary>Loads the record, and again whenever another device has replaced it. Call from the constructor.</summary>
    private protected void Keep<TState>(IStateStorage<TState> storage) where TState : DailyState, new()
    {
        _save = () => storage.Save((TState)Stored);
        Load();
        storage.Replaced += () =>
        {
            Load();
            Events.Tell(OnStateChanged);
        };

        void Load()
        {
            Stored = storage.Load() ?? new TState();
            Fields.PendingDays.RemoveAll(IsDamaged);
            Fields.PendingWeeks.RemoveAll(IsDamaged);
            if (InfiniteClock.ParseKey(Fields.MaxClaimedDayKey) is null) Fields.MaxClaimedDayKey = "";
            CorrectKeys(InfiniteClock.UtcNow);
        }
    }

    private protected void Save() => _save();

    private protected void Mark(ref bool flag)
    {
        if (flag) return;
        flag = true;
        SaveAndNotify();
    }

    /// <summary>
    /// Moves what was won while the clock was ahead to the latest past days without a result, or no day would pay until then. Each day
    /// keeps a single result, since results are found by their day.
    /// </summary>
    void CorrectKeys(DateTime utcNow)
    {
        var (today, yesterday) = (InfiniteClock.DayKey(utcNow), InfiniteClock.ScheduleDate(utcNow).AddDays(-1));
        var days = new HashSet<string>();
        if (IsAhead(Fields.MaxClaimedDayKey, DailyCounters.IgnoredDays)) Fields.MaxClaimedDayKey = InfiniteClock.FormatKey(yesterday);
        foreach (var result in Fields.DayResults.FindAll(NeedsDay))
            for (var day = yesterday; !days.Add(result.dayKey = InfiniteClock.FormatKey(day)); day = day.AddDays(-1)) { }
        Fields.WeekResults.RemoveAll(result => IsAhead(result.weekKey, DailyCounters.IgnoredWeekDays));

        bool NeedsDay(InfiniteDayResult result) => IsAhead(result.dayKey, DailyCounters.IgnoredDays) || !days.Add(result.dayKey);

        bool IsAhead(string? key, int ignoredDays) => InfiniteClock.DaysBetween(today, key) > ignoredDays;
    }

    static bool IsDamaged(InfinitePeriodResult pending) => InfiniteClock.ParseKey(pending.periodKey) is null;

    static bool Remove(List<InfinitePeriodResult> pending, string key) => pending.RemoveAll(period => period.periodKey == key) > 0;
}
