namespace Spindrift.LiveOps;

/// <summary>
/// Knows which events are on, and until when. They repeat in cycles of some weeks, counted from a zero day in the player's local time. It
/// follows the parameters; unreadable entries are left out.
/// </summary>
public sealed class SinglePlayerEventsCalendar : IDisposable
{
    public const string CALENDAR_KEY = "singlePlayerEventsCalendar", ZERO_DAY_KEY = "zeroDay", WEEKS_INTERVAL_KEY = "weeksInterval";

    public const string EVENTS_FIELD_NAME = "events", FORCE_DEACTIVATE_EVENTS_NAME = "forceDeactivateEvents";

    public const string CHAINS_FIELD_NAME = "chain", LEVEL_EVENTS_FIELD_NAME = "levelEvents";

    /// <summary>Must be a Monday.</summary>
    public const string ZERO_DAY_DEFAULT_VALUE = "2019-05-06 00:00:00";

    public const int WEEKS_INTERVAL_DEFAULT_VALUE = 12;

    /// <summary>The longest cycle; longer ones could exceed the range of dates.</summary>
    internal const int MostWeeks = 5200;

    readonly GameParameters gameParameters = Resolver.Need<GameParameters>();

    List<BaseEventInfo> eventInfos = [];
    DateTime zeroDay;

    /// <summary>Length of a cycle in weeks; 0 for a single endless cycle.</summary>
    int weeksInterval;

    public SinglePlayerEventsCalendar()
    {
        gameParameters.OnChanged += UpdateCalendar;
        UpdateCalendar();
    }

    public event Action? OnUpdate;

    /// <summary>Names of events that must stop at once.</summary>
    public List<string> ForceDeactivateEventInfos { get; set; } = [];

    public List<ChainInfo> ChainInfos { get; set; } = [];

    public List<ChainInfo> LevelEventsInfos { get; set; } = [];

    public void UpdateCalendar() => Read(gameParameters.Data[CALENDAR_KEY]);

    public void Read(GameParametersCollection block)
    {
        zeroDay = block.GetDateTime(ZERO_DAY_KEY, ZERO_DAY_DEFAULT_VALUE);
        weeksInterval = Math.Clamp(block.GetInt(WEEKS_INTERVAL_KEY, WEEKS_INTERVAL_DEFAULT_VALUE), 0, MostWeeks);
        eventInfos = Entries(block[EVENTS_FIELD_NAME], EventInfoFactory.Create);
        ForceDeactivateEventInfos = Entries(block[FORCE_DEACTIVATE_EVENTS_NAME], static name => name.AsString(""));
        ChainInfos = Entries(block[CHAINS_FIELD_NAME], ChainInfo.Create);
        LevelEventsInfos = Entries(block[LEVEL_EVENTS_FIELD_NAME], ChainInfo.Create);
        Events.Tell(OnUpdate);
    }

    public void Dispose() => gameParameters.OnChanged -= UpdateCalendar;

    /// <summary>The first day of the cycle that contains a date.</summary>
    public DateTime GetZeroDayForDate(DateTime date) =>
        weeksInterval == 0 ? zeroDay : zeroDay.AddDays((date - zeroDay).Days / (7 * weeksInterval) * (7 * weeksInterval));

    /// <summary>The day within the cycle, from 0.</summary>
    public int GetCalendarDayForDate(DateTime date) => (date - GetZeroDayForDate(date)).Days;

    /// <summary>The active events by name, with their ends. If an event has several active periods, the first counts.</summary>
    public Dictionary<string, DateTime> GetActiveEvents()
    {
        var now = DateTimeProvider.Now;
        var (cycle, day) = (GetZeroDayForDate(now), GetCalendarDayForDate(now));
        Dictionary<string, DateTime> active = [];
        foreach (var window in eventInfos)
        {
            if (window.ItsShowTime(now.Date, day, now.TimeOfDay))
                active.TryAdd(window.name, window.GetRealEndDateTime(cycle, day, weeksInterval, now));
        }
        return active;
    }

    /// <summary>
    /// Corrects the stored end of a run. One further away than the event ever lasts was stored while the clock was ahead; the run then ends
    /// as if it began now.
    /// </summary>
    public DateTime CorrectEnd(string eventName, DateTime end)
    {
        var seconds = eventInfos.Where(info => info.name == eventName).Select(info => info.GetLength(weeksInterval).TotalSeconds)
            .Concat(ChainInfos.Concat(LevelEventsInfos).Where(info => info.name == eventName).Select(static info => (double)info.duration))
            .DefaultIfEmpty().Max();
        if (seconds <= 0 || StoredTime.End(end, TimeSpan.FromSeconds(seconds)) is var corrected && corrected == end) return end;
        return GetActiveEvents().GetValueOrDefault(eventName, corrected);
    }

    /// <summary>The next start of an event by the device's own clock, which reminders use. A start earlier today counts too.</summary>
    public DateTime? GetNearestStartDateTimeForEvent(string eventName)
    {
        var now = DateTimeProvider.Now.AddSeconds(-DateTimeProvider.Fix);
        var (cycle, day) = (GetZeroDayForDate(now), GetCalendarDayForDate(now));
        DateTime? nearest = null;
        foreach (var window in eventInfos)
        {
            if (window.name != eventName) continue;
            var start = window.GetRealStartTime(cycle, day, weeksInterval, now);
            if (nearest is not { } known || (start - cycle).Days < (known - cycle).Days) nearest = start;
        }
        return nearest;
    }

    static List<T> Entries<T>(GameParametersCollection list, Func<GameParametersCollection, T> read) where T : class
    {
        List<T> entries = [];
        foreach (var entry in list.Items())
        {
            try
            {
                entries.Add(read(entry));
            }
            catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
            {
                Log.Warning($"The calendar of events leaves out {entry.ToString()}: {e.Message}");
            }
        }
        return entries;
    }
}
