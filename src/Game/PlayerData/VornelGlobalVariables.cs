namespace Spindrift.PlayerData;

/// <summary>
/// The player's currencies, upgrades and campaign progress. Run cash is kept in memory, other currencies are resources, and the rest is in
/// the preferences. Events are raised only for changes made through this class, so not for purchases.
/// </summary>
public sealed class VornelGlobalVariables(ObsidiaGlobalVariables stored, BaseResourcesController resources) : IGlobalVariables
{
    long _cash;

    public event Action<string, long, long>? OnCurrencyAddAction;

    public event Action<string, long, long>? OnCurrencySubtractAction;

    public event Action<string, long, long>? OnCurrencySetAction;

    public long GetCurrency(string code) => code == Currency.Cash ? _cash : resources.GetResourceByName(code)?.ResourceUserData?.Value ?? 0;

    /// <summary>Adds to a balance, which never falls below 0.</summary>
    public void AddCurrency(string code, long amount, bool save)
    {
        if (amount == 0) return;
        var old = GetCurrency(code);
        if (code == Currency.Cash) _cash = Math.Max(0, GEUDFieldNumeric.Sum(old, amount));
        else if (!resources.IncreaseResourceValue(code, amount, save)) LogUnknown(code);
        var now = GetCurrency(code);
        if (now != old) Events.Tell(now > old ? OnCurrencyAddAction : OnCurrencySubtractAction, code, old, now);
    }

    public void SubtractCurrency(string code, long amount, bool save) => AddCurrency(code, -amount, save);

    public void SetCurrency(string code, long amount)
    {
        var old = GetCurrency(code);
        if (code == Currency.Cash)
        {
            AddCurrency(code, amount - old, save: false);
            return;
        }
        this.For("debug_tool");     // features add or subtract instead
        if (resources.SetResourceValue(code, amount)) Events.Tell(OnCurrencySetAction, code, old, GetCurrency(code));
        else LogUnknown(code);
    }

    /// <summary>The highest level number in any world. It grows with every campaign run, won or lost.</summary>
    public int GetCampaignRunsCount()
    {
        var highest = 0;
        foreach (var world in stored.Game.worlds) highest = Math.Clamp(world.number, highest, IPrefs.Plenty);
        return highest;
    }

    public void MarkRunStarted()
    {
        stored.Game.isRunStarted = true;
        stored.StoreGame(save: true);
    }

    public int GetUpgradeParameter(string key) => stored.GetUpgrade(key);

    public void SetUpgradeParameter(string key, int level) => stored.SetUpgrade(key, level, save: true);

    public void SetNextUpgradeParameter(string key, bool save) => stored.SetUpgrade(key, stored.GetUpgrade(key) + 1, save);

    public void SetCurrentLevel(string levelKey, bool save)
    {
        stored.Game.currentLevel = levelKey;
        stored.StoreGame(save);
    }

    public void SetCommonWorldKeys(string worldKey, string levelKey, int levelNumber, bool save)
    {
        var worlds = stored.Game.worlds;
        var world = worlds.Find(known => known.key == worldKey);
        if (world is null) worlds.Add(world = new ObsidiaGlobalVariables.World { key = worldKey });
        (world.level, world.number) = (levelKey, levelNumber);
        stored.StoreGame(save);
    }

    public string GetCommonLevelKey(int worldIndex) =>
        worldIndex >= 0 && worldIndex < stored.Game.worlds.Count ? stored.Game.worlds[worldIndex].level : "";

    public int GetCurrentGameStoryPoint() => stored.Game.storyPoint;

    public void SetCurrentGameStoryPoint(int point)
    {
        if (stored.Game.storyPoint == point) return;
        stored.Game.storyPoint = point;
        stored.StoreGame(save: false);
    }

    static void LogUnknown(string code) => Log.Error("Can't find resource by the name " + code);
}
