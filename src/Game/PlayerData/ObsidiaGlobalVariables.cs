namespace Spindrift.PlayerData;

/// <summary>
/// What the player has come to, in blocks of the preferences: one text each, so that a block that cannot be read costs no other one.
/// </summary>
public sealed class ObsidiaGlobalVariables
{
    readonly Saved<Upgrades> _upgrades = new("GVDataUpgradable");
    readonly Saved<Progress> _progress = new("GVDataGameable");

    /// <summary>The key of an upgrade that has a new level.</summary>
    public event Action<string>? UpgradeChanged;

    /// <summary>Bought levels by the key of their upgrade.</summary>
    public int GetUpgrade(string key)
    {
        foreach (var entry in _upgrades.Data.levels)
            if (entry.key == key) return entry.level;
        return 0;
    }

    public void SetUpgrade(string key, int level, bool save)
    {
        var levels = _upgrades.Data.levels;
        var known = levels.Find(entry => entry.key == key);
        if (known is null) levels.Add(known = new UpgradeEntry { key = key });
        known.level = level;
        _upgrades.Store(save);
        Events.Tell(UpgradeChanged, key);
    }

    /// <summary>Progress in the campaign's worlds. Whoever changes it stores it.</summary>
    public Progress Game => _progress.Data;

    public void StoreGame(bool save) => _progress.Store(save);

    public sealed class Progress
    {
        public string currentLevel = "";
        public List<World> worlds = [];
        public int storyPoint;

        /// <summary>A run was begun, and the next level has not been chosen since.</summary>
        public bool isRunStarted;

        public int launches;

        /// <summary>Date of the first launch, such as 2026-12-31; empty before it.</summary>
        public string firstLaunch = "";
    }

    public sealed class World
    {
        public string key = "", level = "";
        public int number;
    }

    sealed class Upgrades
    {
        public List<UpgradeEntry> levels = [];
    }

    sealed class UpgradeEntry
    {
        public string key = "";
        public int level;
    }
}
