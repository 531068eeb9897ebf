namespace Spindrift.Modes;

/// <summary>The record of the map, which travels with the player. Others change it in place and call <see cref="Save"/>.</summary>
public sealed class DungeonMapProgress
{
    public const string PrefsKey = "dngmap_state";

    readonly PrefsStateStorage<DungeonMapSave>? _storage;

    /// <param name="prefs">Without them nothing is kept.</param>
    public DungeonMapProgress(PersistentPrefsManager? prefs)
    {
        if (prefs is null) return;
        _storage = new PrefsStateStorage<DungeonMapSave>(prefs, PrefsKey);
        _storage.Replaced += () => Events.Tell(Replaced);
        Load();
    }

    public event Action? OnStateChanged;

    /// <summary>The record of another device has arrived. Unless somebody calls <see cref="Load"/>, the next save overwrites it.</summary>
    public event Action? Replaced;

    public DungeonMapSave Data { get; private set; } = new();

    public bool HasRun => Run.active;

    public DungeonMapRunState Run => Data.run;

    /// <summary>A damaged text costs the mode's progress, never the start.</summary>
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
