namespace Spindrift.Modes;

/// <summary>The record of the map, synchronised between devices. Change its data directly, then call <see cref="Save"/>.</summary>
public sealed class DungeonMapProgress
{
    public const string PrefsKey = "dngmap_state";

    readonly PrefsStateStorage<DungeonMapSave>? _storage;

    /// <param name="prefs">Null to store nothing.</param>
    public DungeonMapProgress(PersistentPrefsManager? prefs)
    {
        if (prefs is null) return;
        _storage = new PrefsStateStorage<DungeonMapSave>(prefs, PrefsKey);
        _storage.Replaced += () => Events.Tell(Replaced);
        Load();
    }

    public event Action? OnStateChanged;

    /// <summary>Raised when another device's record has arrived. Call <see cref="Load"/>, or the next save overwrites it.</summary>
    public event Action? Replaced;

    public DungeonMapSave Data { get; private set; } = new();

    public bool HasRun => Run.active;

    public DungeonMapRunState Run => Data.run;

    /// <summary>Reads the record. If it is damaged, the mode starts anew.</summary>
    public void Load()
    {
        Data = _storage?.Load() ?? Data;
        Data.run ??= new DungeonMapRunState();
        Data.run.shop ??= new DungeonMapShopState();
    }

    public void Save()
    {
        _storage?.Save(Data);
        Events.Tell(OnStateChanged);
    }

    public void CheckDayReset(string dayKey)
    {
        if (Data.TurnTo(dayKey)) Save();
    }
}
