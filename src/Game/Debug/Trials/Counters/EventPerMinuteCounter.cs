/*
 * Sorts events into minutes counted from the moment the component woke, and keeps one count for
 * each minute that had any. RegisterEvent is the only writer, called from outside through Instance
 * or by the space bar. The countPer properties read the first five minutes, with index 0 as the
 * first.
 */
namespace Spindrift.DebugTools;

/// <summary>Counts events by minute. The space bar adds one and logs all counts.</summary>
public sealed class EventPerMinuteCounter : Component
{
    readonly Dictionary<int, int> _eventsPerMinute = [];
    double _startTime;

    public static EventPerMinuteCounter? Instance => Trial.Latest<EventPerMinuteCounter>().Live();

    public float countPer1_min => GetEventsForMinute(0);

    public float countPer2_min => GetEventsForMinute(1);

    public float countPer3_min => GetEventsForMinute(2);

    public float countPer4_min => GetEventsForMinute(3);

    public float countPer5_min => GetEventsForMinute(4);

    public float totalSec => (float)Time.Now - 1;

    public void RegisterEvent()
    {
        // The cast drops the fraction: 125 seconds after waking give minute 2, which countPer3_min
        // reads.
        var minute = (int)((Time.Now - _startTime) / 60);
        var count = _eventsPerMinute[minute] = GetEventsForMinute(minute) + 1;
        Log.Info($"Событие зарегистрировано в минуту {minute}. Всего: {count}");
    }

    /// <summary>
    /// A minute without events has no entry and reads as 0.
    /// </summary>
    public int GetEventsForMinute(int minute) => _eventsPerMinute.GetValueOrDefault(minute);

    /// <summary>
    /// Returns a copy, so callers can't alter the counts.
    /// </summary>
    public Dictionary<int, int> GetAllMinutesStats() => new(_eventsPerMinute);

    /// <summary>Average over the minutes that had any events.</summary>
    public float GetAverageAllTime() => _eventsPerMinute.Count == 0 ? 0 : (float)_eventsPerMinute.Values.Average();

    protected override void Wake() => (Trial.Latest<EventPerMinuteCounter>(), _startTime) = (this, Time.Now);

    protected override void Update()
    {
        if (!Input.WasPressed(Key.Space)) return;
        RegisterEvent();
        var minutes = string.Concat(_eventsPerMinute.Select(static minute => $"Минута {minute.Key}: {minute.Value} событий\n"));
        Log.Info($"Статистика по минутам:\n{minutes}Среднее: {GetAverageAllTime().Written("F2")} событий/мин");
    }
}
