namespace Spindrift.PlayerData;

/// <summary>The player's upgrades and progress, stored in separate preferences, so that damage to one does not affect the other.</summary>
public sealed class ObsidiaGlobalVariables
{
    readonly Saved<Upgrades> _upgrades = new("GVDataUpgradable");
    readonly Saved<Progress> _progress = new("GVDataGameable");

    /// <summary>Raised with the key of an upgrade whose level has changed.</summary>
    public event Action<string>? UpgradeChanged;

    /// <summary>The bought level of an upgrade; 0 if there is none.</summary>
    public int GetUpgrade(string key)
    {
        foreach (var entry in _upgrades.Data.levels)
            if (entry.key == key) return Math.Clamp(entry.level, 0, IPrefs.Plenty);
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

    /// <summary>Progress in the campaign. Call <see cref="StoreGame"/> after changing it.</summary>
    public Progress Game => _progress.Data;

    public void StoreGame(bool save) => _progress.Store(save);

    public sealed class Progress
    {
        public string currentLevel = "";
        public List<World> worlds = [];
        public int storyPoint;

        /// <summary>Whether a run was started since the last level was chosen.</summary>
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
