namespace Spindrift.Modes;

/// <summary>All that the dungeon map keeps between launches. Names and order of the fields are those of the stored text.</summary>
public sealed class DungeonMapSave
{
    /// <summary>One that is not active while there is none.</summary>
    public DungeonMapRunState run = new();

    /// <summary>The local day of the next five counters.</summary>
    public string dayKey = "";
    public int freeUsed, adTicketsUsed, gemPurchases, winsToday, attemptsToday;
    public bool tutorialDone, tutorialChestGiven, rulesShown, newModeSeen;

    /// <summary>Without the guided one.</summary>
    public int runs, wins;

    /// <summary>A run that was lost because the game was closed during a stage, until the player has been told.</summary>
    public string interruptedRunId = "";
}
