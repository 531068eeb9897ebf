namespace Spindrift.Modes;

/// <summary>All that the staged dungeon keeps between launches. Names and order of the fields are those of the stored text.</summary>
public sealed class DungeonState
{
    /// <summary>The day of the schedule to which the next three counters belong.</summary>
    public string dayKey = "";
    public int freeUsed, adUsed, gemEntries;

    /// <summary>An entry that no run has used yet. It outlasts the day.</summary>
    public bool paidPending;
    public string paidMethod = "", weekKey = "";
    public int weekPoints, wins, runs, lastDifficulty = 1;

    /// <summary>Both are brought to the same day first, then each count is the greater. An entry goes with its run.</summary>
    public static DungeonState Join(DungeonState one, DungeonState other, DateTime utcNow)
    {
        one.TurnTo(utcNow);
        other.TurnTo(utcNow);
        if ((other.runs, other.paidPending, other.lastDifficulty).CompareTo((one.runs, one.paidPending, one.lastDifficulty)) > 0)
        {
            (one.runs, one.lastDifficulty) = (other.runs, other.lastDifficulty);
            (one.paidPending, one.paidMethod) = (other.paidPending, other.paidMethod);
        }
        if (string.CompareOrdinal(other.dayKey, one.dayKey) < 0) one.dayKey = other.dayKey;
        if (string.CompareOrdinal(other.weekKey, one.weekKey) < 0) one.weekKey = other.weekKey;
        (one.freeUsed, one.adUsed) = (Math.Max(one.freeUsed, other.freeUsed), Math.Max(one.adUsed, other.adUsed));
        one.gemEntries = Math.Max(one.gemEntries, other.gemEntries);
        (one.weekPoints, one.wins) = (Math.Max(one.weekPoints, other.weekPoints), Math.Max(one.wins, other.wins));
        return one;
    }

    /// <summary>Whether another day or week has begun.</summary>
    public bool TurnTo(DateTime utcNow)
    {
        var isNewDay = DailyCounters.TurnDay(ref dayKey, InfiniteClock.DayKey(utcNow));
        var isNewWeek = DailyCounters.TurnWeek(ref weekKey, InfiniteClock.WeekKey(utcNow));
        if (isNewDay) freeUsed = adUsed = gemEntries = 0;
        if (isNewWeek) weekPoints = 0;
        return isNewDay || isNewWeek;
    }
}

/// <summary>The record of the staged dungeon, which travels with the player.</summary>
public sealed class DungeonProgress
{
    public const string PrefsKey = "dng_state";

    readonly PrefsStateStorage<DungeonState>? _storage;
    DungeonState _state = new();

    /// <param name="prefs">Without them nothing is kept.</param>
    public DungeonProgress(PersistentPrefsManager? prefs)
    {
        if (prefs is null) return;
        _storage = new PrefsStateStorage<DungeonState>(prefs, PrefsKey);
        _state = _storage.Load();
        _storage.Replaced += () =>
        {
            _state = _storage.Load();
            Events.Tell(OnStateChanged);
        };
    }

    public event Action? OnStateChanged;

    public int FreeUsed => _state.freeUsed;

    public int AdUsed => _state.adUsed;

    public int GemEntries => _state.gemEntries;

    public bool PaidPending => _state.paidPending;

    public string PaidMethod => _state.paidMethod;

    public int WeekPoints => _state.weekPoints;

    public int Wins => _state.wins;

    public int Runs => _state.runs;

    public int LastDifficulty => _state.lastDifficulty;

    public void CheckPeriodReset(DateTime utcNow)
    {
        if (_state.TurnTo(utcNow)) Save();
    }

    public void MarkPaid(string method)
    {
        (_state.paidMethod, _state.paidPending) = (method, true);
        if (method == DungeonEntryMethod.Ad) _state.adUsed++;
        if (method == DungeonEntryMethod.Gems) _state.gemEntries++;
        Save();
    }

    /// <summary>Uses the paid entry, or else counts a free one, and answers how the run was paid.</summary>
    public string ConsumeEntry(int difficulty)
    {
        var method = !PaidPending ? DungeonEntryMethod.Free : string.IsNullOrEmpty(PaidMethod) ? DungeonEntryMethod.Paid : PaidMethod;
        if (PaidPending) (_state.paidMethod, _state.paidPending) = ("", false);
        else _state.freeUsed++;
        _state.runs++;
        _state.lastDifficulty = difficulty;
        Save();
        return method;
    }

    public void SetLastDifficulty(int difficulty)
    {
        if (difficulty == LastDifficulty) return;
        _state.lastDifficulty = difficulty;
        Save();
    }

    public void RecordWin(int weeklyPoints)
    {
        _state.wins++;
        _state.weekPoints += Math.Max(0, weeklyPoints);
        Save();
    }

    public void Save()
    {
        _storage?.Save(_state);
        Events.Tell(OnStateChanged);
    }
}
