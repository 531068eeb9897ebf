namespace Spindrift.Modes;

/// <summary>The record of the map, which travels with the player. Others change it in place and call <see cref="Save"/>.</summary>
public sealed class DungeonMapProgress(PersistentPrefsManager? prefs)
{
    public const string PrefsKey = "dngmap_state";

    public event Action? OnStateChanged;

    public DungeonMapSave Data { get; } = Read(prefs?.Get(PrefsKey));

    public bool HasRun => Run.active;

    public DungeonMapRunState Run => Data.run;

    public void Save()
    {
        prefs?.Set(PrefsKey, RecordJson.Write(Data));
        Saving.Soon();
        Events.Tell(OnStateChanged);
    }

    /// <summary>A run goes on into the new day.</summary>
    public void CheckDayReset(string dayKey)
    {
        if (!DailyCounters.TurnDay(ref Data.dayKey, dayKey)) return;
        Data.freeUsed = Data.adTicketsUsed = Data.gemPurchases = Data.winsToday = Data.attemptsToday = 0;
        Save();
    }

    /// <summary>A damaged text costs the mode's progress, never the start.</summary>
    static DungeonMapSave Read(string? text)
    {
        try
        {
            if (string.IsNullOrEmpty(text) || RecordJson.Read<DungeonMapSave>(text) is not { } save) return new DungeonMapSave();
            save.run ??= new DungeonMapRunState();
            save.run.shop ??= new DungeonMapShopState();
            return save;
        }
        catch (FormatException e)
        {
            Log.Exception(e);
            return new DungeonMapSave();
        }
    }
}
