using System.Globalization;

namespace Spindrift.PlayerData;

/// <summary>
/// The player's currencies, upgrades and campaign progress. Run cash lives in memory, everything else in the preferences.
/// </summary>
public sealed class VornelGlobalVariables(ObsidiaGlobalVariables stored) : IGlobalVariables
{
    static readonly string[] s_resources =
        [Currency.Coins, Currency.Gems, Currency.Keys, "infTicket", "taTicket", "dungeonTicket", "duelTicket"];

    readonly Dictionary<string, long> _purse = ReadPurse();

    public VornelGlobalVariables() : this(new ObsidiaGlobalVariables()) { }

    public event Action<string, long, long>? OnCurrencyAddAction;

    public event Action<string, long, long>? OnCurrencySubtractAction;

    public event Action<string, long, long>? OnCurrencySetAction;

    public long GetCurrency(string code) => _purse.GetValueOrDefault(code);

    public void AddCurrency(string code, long amount, bool save)
    {
        if (Change(code, GetCurrency(code) + amount) && save) Preferences.Save();
    }

    public void SubtractCurrency(string code, long amount, bool save) => AddCurrency(code, -amount, save);

    public void SetCurrency(string code, long amount)
    {
        if (code == Currency.Cash)
        {
            Change(code, amount);
            return;
        }
        var old = GetCurrency(code);
        if (!Store(code, amount)) return;
        Preferences.Save();
        OnCurrencySetAction?.Invoke(code, old, amount);
    }

    /// <summary>The highest level number that any world has come to. It rises with every campaign run, won or lost.</summary>
    public int GetCampaignRunsCount()
    {
        var highest = 0;
        foreach (var world in stored.Game.worlds) highest = Math.Max(highest, world.number);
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

    static Dictionary<string, long> ReadPurse()
    {
        var purse = new Dictionary<string, long> { [Currency.Cash] = 0 };
        foreach (var code in s_resources)
        {
            var isKnown = long.TryParse(Preferences.GetText(code), NumberStyles.Integer, CultureInfo.InvariantCulture, out var amount);
            purse[code] = isKnown ? amount : 0;
        }
        return purse;
    }

    bool Change(string code, long amount)
    {
        var old = GetCurrency(code);
        if (amount == old || !Store(code, amount)) return false;
        var now = GetCurrency(code);
        if (now != old) (now > old ? OnCurrencyAddAction : OnCurrencySubtractAction)?.Invoke(code, old, now);
        return true;
    }

    /// <summary>A balance never falls below nothing.</summary>
    bool Store(string code, long amount)
    {
        if (!_purse.ContainsKey(code))
        {
            Log.Error("Can't find resource by the name " + code);
            return false;
        }
        amount = Math.Max(0, amount);
        _purse[code] = amount;
        if (code != Currency.Cash) Preferences.Set(code, amount.ToString(CultureInfo.InvariantCulture));
        return true;
    }
}
