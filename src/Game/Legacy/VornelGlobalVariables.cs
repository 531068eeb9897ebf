/*
 * Keeps the player's balances in a dictionary and mirrors all but run cash to the preferences,
 * where upgrades, worlds and the story point live directly. The constructor loads the stored
 * balances; afterwards every change passes through Store, which checks the code, clamps the amount
 * and writes the preference. Change wraps Store for adding and subtracting and raises the event
 * that fits. Methods with a save flag let a caller group several writes and save once, with the
 * last.
 */
using System.Globalization;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Legacy;

/// <summary>
/// The player's currencies, upgrades and campaign progress. Run cash lives in memory, everything else in the preferences.
/// </summary>
public sealed class VornelGlobalVariables : IGlobalVariables
{
    const string CurrentLevel = "game_current_level", StoryPoint = "game_story_point", RunStarted = "game_run_started";

    /// <summary>
    /// These codes are also the preference keys, so renaming one loses the balance stored under it.
    /// </summary>
    static readonly string[] s_stored =
        [Currency.Coins, Currency.Gems, Currency.Keys, "infTicket", "taTicket", "dungeonTicket", "duelTicket"];

    /// <summary>
    /// Its keys define which currencies exist: Store refuses any other code. Cash starts at 0 and
    /// is never loaded.
    /// </summary>
    readonly Dictionary<string, long> _purse = new() { [Currency.Cash] = 0 };

    public VornelGlobalVariables()
    {
        // Balances are stored as text in the invariant culture, so they read the same under any
        // locale. Missing or unreadable text counts as 0.
        foreach (var code in s_stored)
            _purse[code] =
                long.TryParse(Preferences.GetText(code), NumberStyles.Integer, CultureInfo.InvariantCulture, out var amount) ? amount : 0;
    }

    public event Action<string, long, long>? OnCurrencyAddAction;

    public event Action<string, long, long>? OnCurrencySubtractAction;

    public event Action<string, long, long>? OnCurrencySetAction;

    public long GetCurrency(string code) => _purse.GetValueOrDefault(code);

    public void AddCurrency(string code, long amount, bool save)
    {
        // Change comes first and returns false for an unknown code or an unchanged balance, in
        // which case nothing is saved.
        if (Change(code, GetCurrency(code) + amount) && save) Preferences.Save();
    }

    /// <summary>
    /// A negative amount makes Change raise the subtract event, since it goes by the direction of
    /// the change.
    /// </summary>
    public void SubtractCurrency(string code, long amount, bool save) => AddCurrency(code, -amount, save);

    public void SetCurrency(string code, long amount)
    {
        // Cash raises the add or subtract event instead of the set event, and isn't saved.
        if (code == Currency.Cash)
        {
            Change(code, amount);
            return;
        }
        // The old balance must be read before Store overwrites it, as the event reports both.
        var old = GetCurrency(code);
        if (!Store(code, amount)) return;
        Preferences.Save();
        OnCurrencySetAction?.Invoke(code, old, amount);
    }

    /// <summary>The highest level number that any world has come to.</summary>
    public int GetCampaignRunsCount()
    {
        // Worlds are numbered from 0 without gaps, and the count ends at the first missing index.
        // Level numbers 4 and 2 give 4, and no world at all gives 0.
        var highest = 0;
        for (var world = 0; Preferences.Has(World(world)); world++)
            highest = Math.Max(highest, Preferences.GetInt(World(world) + "_number"));
        return highest;
    }

    public void MarkRunStarted()
    {
        Preferences.Set(RunStarted, 1);
        Preferences.Save();
    }

    public int GetUpgradeParameter(string key) => Preferences.GetInt(Upgrade(key));

    public void SetUpgradeParameter(string key, int level)
    {
        Preferences.Set(Upgrade(key), level);
        Preferences.Save();
    }

    public void SetNextUpgradeParameter(string key, bool save)
    {
        Preferences.Set(Upgrade(key), GetUpgradeParameter(key) + 1);
        if (save) Preferences.Save();
    }

    public void SetCurrentLevel(string levelKey, bool save)
    {
        Preferences.Set(CurrentLevel, levelKey);
        if (save) Preferences.Save();
    }

    public void SetCommonWorldKeys(string worldKey, string levelKey, int levelNumber, bool save)
    {
        // Finds the slot that already holds this world, or else the first free one, which keeps
        // the numbering free of gaps. With "a" and "b" stored, "b" reuses slot 1 and "c" takes
        // slot 2.
        var world = 0;
        while (Preferences.Has(World(world)) && Preferences.GetText(World(world)) != worldKey) world++;
        Preferences.Set(World(world), worldKey);
        Preferences.Set(World(world) + "_level", levelKey);
        Preferences.Set(World(world) + "_number", levelNumber);
        if (save) Preferences.Save();
    }

    public string GetCommonLevelKey(int worldIndex) => Preferences.GetText(World(worldIndex) + "_level");

    public int GetCurrentGameStoryPoint() => Preferences.GetInt(StoryPoint);

    public void SetCurrentGameStoryPoint(int point) => Preferences.Set(StoryPoint, point);

    bool Change(string code, long amount)
    {
        // Subtracting 50 from 30 arrives here as -20; Store keeps 0, and the subtract event
        // reports 30 and 0.
        var old = GetCurrency(code);
        if (amount == old || !Store(code, amount)) return false;
        (amount > old ? OnCurrencyAddAction : OnCurrencySubtractAction)?.Invoke(code, old, Math.Max(0, amount));
        return true;
    }

    /// <summary>A balance never falls below nothing.</summary>
    bool Store(string code, long amount)
    {
        // An unknown code is logged and changes nothing, so no event follows.
        if (!_purse.ContainsKey(code))
        {
            Log.Error("Can't find resource by the name " + code);
            return false;
        }
        amount = Math.Max(0, amount);
        _purse[code] = amount;
        // Writes the value without saving; that is left to the callers.
        if (code != Currency.Cash) Preferences.Set(code, amount.ToString(CultureInfo.InvariantCulture));
        return true;
    }

    static string Upgrade(string key) => "upgrade_" + key;

    /// <summary>
    /// Index 2 gives "world_2" for the world's key, and the suffixes "_level" and "_number" are
    /// added to it for the rest.
    /// </summary>
    static string World(int index) => "world_" + index.ToString(CultureInfo.InvariantCulture);
}
