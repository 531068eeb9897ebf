namespace Spindrift.Modes;

/// <summary>The stored record of the dungeon map: names and order of the fields stay.</summary>
public sealed class DungeonMapSave
{
    /// <summary>The current run. If there is none, an inactive one that keeps the id of the last.</summary>
    public DungeonMapRunState run = new();

    /// <summary>Key of the local day for the next five counters.</summary>
    public string dayKey = "";
    public int freeUsed, adTicketsUsed, gemPurchases, winsToday, attemptsToday;
    public bool tutorialDone, tutorialChestGiven, rulesShown, newModeSeen;

    /// <summary>Total runs and wins, without the tutorial run.</summary>
    public int runs, wins;

    /// <summary>Id of a run lost by closing the game during a stage, until the player has been told.</summary>
    public string interruptedRunId = "";

    /// <summary>Resets the counters on a new day; returns whether one has begun. A run continues into it.</summary>
    public bool TurnTo(string localDayKey)
    {
        if (!DailyCounters.TurnDay(ref dayKey, localDayKey)) return false;
        freeUsed = adTicketsUsed = gemPurchases = winsToday = attemptsToday = 0;
        return true;
    }

    /// <summary>
    /// Merges two devices' records. Both are moved to the same day, then the higher value of each counter and the run with more progress
    /// are kept.
    /// </summary>
    public static DungeonMapSave Join(DungeonMapSave one, DungeonMapSave other, DateTime utcNow)
    {
        var today = TimeAttackClock.LocalDayKey(utcNow);
        one.TurnTo(today);
        other.TurnTo(today);
        if (IsAhead(other, one)) (one.run, one.interruptedRunId) = (other.run, other.interruptedRunId);
        if (string.CompareOrdinal(other.dayKey, one.dayKey) < 0) one.dayKey = other.dayKey;
        one.freeUsed = Math.Max(one.freeUsed, other.freeUsed);
        one.adTicketsUsed = Math.Max(one.adTicketsUsed, other.adTicketsUsed);
        one.gemPurchases = Math.Max(one.gemPurchases, other.gemPurchases);
        one.winsToday = Math.Max(one.winsToday, other.winsToday);
        one.attemptsToday = Math.Max(one.attemptsToday, other.attemptsToday);
        one.tutorialDone |= other.tutorialDone;
        one.tutorialChestGiven |= other.tutorialChestGiven;
        one.rulesShown |= other.rulesShown;
        one.newModeSeen |= other.newModeSeen;
        (one.runs, one.wins) = (Math.Max(one.runs, other.runs), Math.Max(one.wins, other.wins));
        return one;
    }

    static bool IsAhead(DungeonMapSave one, DungeonMapSave other)
    {
        if (one.runs != other.runs) return one.runs > other.runs;
        if (one.run.active == other.run.active) return one.run.Steps.CompareTo(other.run.Steps) > 0;
        return one.run.active ? !other.HasEnded(one.run) : one.HasEnded(other.run);
    }

    bool HasEnded(DungeonMapRunState started) =>
        started.tutorial ? tutorialDone : run.runId == "" || run.runId == started.runId;
}
