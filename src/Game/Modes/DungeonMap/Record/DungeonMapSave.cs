namespace Spindrift.Modes;

/// <summary>All that the dungeon map keeps between launches. Names and order of the fields are those of the stored text.</summary>
public sealed class DungeonMapSave
{
    /// <summary>One that is not active while there is none. It keeps the id of the run that has ended.</summary>
    public DungeonMapRunState run = new();

    /// <summary>The local day of the next five counters.</summary>
    public string dayKey = "";
    public int freeUsed, adTicketsUsed, gemPurchases, winsToday, attemptsToday;
    public bool tutorialDone, tutorialChestGiven, rulesShown, newModeSeen;

    /// <summary>Without the guided one.</summary>
    public int runs, wins;

    /// <summary>A run that was lost because the game was closed during a stage, until the player has been told.</summary>
    public string interruptedRunId = "";

    /// <summary>Whether another day has begun. A run goes on into it.</summary>
    public bool TurnTo(string localDayKey)
    {
        if (!DailyCounters.TurnDay(ref dayKey, localDayKey)) return false;
        freeUsed = adTicketsUsed = gemPurchases = winsToday = attemptsToday = 0;
        return true;
    }

    /// <summary>Both are brought to the same day first, then each count is the greater. The run that has come further goes on.</summary>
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
