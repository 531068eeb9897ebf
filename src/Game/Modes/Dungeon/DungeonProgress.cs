namespace Spindrift.Modes;

/// <summary>The stored record of the staged dungeon: names and order of the fields stay.</summary>
public sealed class DungeonState
{
    /// <summary>Key of the schedule day for the next three counters.</summary>
    public string dayKey = "";
    public int freeUsed, adUsed, gemEntries;

    /// <summary>Whether an entry was paid and not yet used. It remains valid on later days.</summary>
    public bool paidPending;
    public string paidMethod = "", weekKey = "";
    public int weekPoints, wins, runs, lastDifficulty = 1;

    /// <summary>
    /// Merges two devices' records. Both are moved to the same day, then the higher value of each counter is kept. A paid entry stays with
    /// its run.
    /// </summary>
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

    /// <summary>Resets the counters of a new day or week; returns whether one has begun.</summary>
    public bool TurnTo(DateTime utcNow)
    {
        var isNewDay = DailyCounters.TurnDay(ref dayKey, InfiniteClock.DayKey(utcNow));
        var isNewWeek = DailyCounters.TurnWeek(ref weekKey, InfiniteClock.WeekKey(utcNow));
        if (isNewDay) freeUsed = adUsed = gemEntries = 0;
        if (isNewWeek) weekPoints = 0;
        return isNewDay || isNewWeek;
    }
}

/// <summary>The record of the staged dungeon, synchronised between devices.</summary>
public sealed class DungeonProgress
{
    public const string PrefsKey = "dng_state";

    readonly PrefsStateStorage<DungeonState>? _storage;
    DungeonState _state = new();

    /// <param name="prefs">Null to store nothing.</param>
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

    /// <summary>Uses a paid entry, or else a free one; returns how it was paid.</summary>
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
