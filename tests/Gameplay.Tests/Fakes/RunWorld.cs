/*
 * Holds an economy, preferences, upgrade levels and menus in one object that a run can use without
 * the real game around it. The constructor registers it under each of its service interfaces and
 * makes its Services the global Resolver.D, so a RunWorld created later takes over from an earlier
 * one. Tests prepare state through the setters, let the run act, and then read Told, Events, Sent,
 * Upgrades or the balances.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

/// <summary>Everything around a run, in memory: an economy, preferences, menus that note what they were asked to show.</summary>
sealed class RunWorld :
    IPrefs, IGlobalVariables, IGlobalConfigsSettings, IGlobalStatesController, IInGameEntry, IEventBus,
    ILevelScenarioEvents, ICampaignIncomeLog
{
    /// <summary>
    /// One store for ints, floats and strings alike, so a key holds only the value written last,
    /// whatever its type.
    /// </summary>
    readonly Dictionary<string, object> _prefs = [];
    readonly Dictionary<string, long> _money = [];

    /// <summary>Registers itself for all it can do in the running game.</summary>
    public RunWorld()
    {
        Services.Register<IPrefs>(this);
        Services.Register<IGlobalVariables>(this);
        Services.Register<IGlobalConfigsSettings>(this);
        Services.Register<IGlobalStatesController>(this);
        Services.Register<IInGameEntry>(this);
        Services.Register<IEventBus>(this);
        Services.Register<ILevelScenarioEvents>(this);
        Services.Register<ICampaignIncomeLog>(this);
        Resolver.D = Services;
    }

    /// <summary>
    /// Open to tests: registering another object for an interface overrides this one, as the
    /// generator tests do with their UpgradeTables.
    /// </summary>
    public Services Services { get; } = new();

    /// <summary>What the run did to its surroundings, in order.</summary>
    public List<string> Told { get; } = [];

    /// <summary>Events by name, with their last payload.</summary>
    public Dictionary<string, IReadOnlyDictionary<string, string>?> Events { get; } = [];

    /// <summary>Workshop levels by key.</summary>
    public Dictionary<string, int> Upgrades { get; } = [];

    /// <summary>How many events there were.</summary>
    public int Sent { get; private set; }

    public int CampaignRuns { get; set; } = 7;

    public bool CanEnterInGame => true;

    public int CurrentLevelNumber { get; set; } = 3;

    public event Action<string, long, long>? OnCurrencyAddAction;

    public event Action<string, long, long>? OnCurrencySubtractAction;

    public event Action<string, long, long>? OnCurrencySetAction;

    public event Action<string>? OnBehaviourMenuElementsCalledAction;

    public void CallMenuEvent(string name) => OnBehaviourMenuElementsCalledAction?.Invoke(name);

    /// <summary>
    /// The cast gives null both for a missing key and for a value of another type, so a float
    /// stored under the key also yields the fallback.
    /// </summary>
    public int GetInt(string key, int otherwise) => _prefs.GetValueOrDefault(key) as int? ?? otherwise;

    public void SetInt(string key, int value) => _prefs[key] = value;

    public float GetFloat(string key, float otherwise) => _prefs.GetValueOrDefault(key) as float? ?? otherwise;

    public void SetFloat(string key, float value) => _prefs[key] = value;

    public string GetString(string key) => _prefs.GetValueOrDefault(key) as string ?? "";

    public void SetString(string key, string value) => _prefs[key] = value;

    public bool HasKey(string key) => _prefs.ContainsKey(key);

    public long GetCurrency(string code) => _money.GetValueOrDefault(code);

    /// <summary>
    /// The new balance is stored before the event goes out, so a handler that reads it back sees
    /// the same number as its last argument. The sign picks the event: taking 5 from 20 arrives
    /// here as -5 and raises OnCurrencySubtractAction with 20 and 15, while an amount of 0 counts
    /// as an addition. Balances may go below zero, and save has no effect.
    /// </summary>
    public void AddCurrency(string code, long amount, bool save)
    {
        var old = GetCurrency(code);
        _money[code] = old + amount;
        (amount >= 0 ? OnCurrencyAddAction : OnCurrencySubtractAction)?.Invoke(code, old, old + amount);
    }

    public void SubtractCurrency(string code, long amount, bool save) => AddCurrency(code, -amount, save);

    /// <summary>
    /// Raises its own event, even when the amount is the one already held, and neither of the other
    /// two.
    /// </summary>
    public void SetCurrency(string code, long amount)
    {
        var old = GetCurrency(code);
        _money[code] = amount;
        OnCurrencySetAction?.Invoke(code, old, amount);
    }

    public int GetCampaignRunsCount() => CampaignRuns;

    public void MarkRunStarted() => Told.Add("marked");

    public void SetUpgradeParameter(string key, int level) => Upgrades[key] = level;

    /// <summary>
    /// An upgrade never set is at -1, so the first SetNextUpgradeParameter brings it to level 0.
    /// </summary>
    public int GetUpgradeParameter(string key) => Upgrades.GetValueOrDefault(key, -1);

    public void SetNextUpgradeParameter(string key, bool save) => Upgrades[key] = GetUpgradeParameter(key) + 1;

    public void SetCurrentLevel(string levelKey, bool save) { }

    public void SetCommonWorldKeys(string worldKey, string levelKey, int levelNumber, bool save) { }

    public string GetCommonLevelKey(int worldIndex) => "";

    /// <summary>
    /// Lives among the preferences under "story", so a test can also set it with SetInt.
    /// </summary>
    public int GetCurrentGameStoryPoint() => GetInt("story", 0);

    public void SetCurrentGameStoryPoint(int point) => SetInt("story", point);

    public string ValueSuffix(UpgradeDescription upgrade) => "";

    /// <summary>
    /// One value for the level asked for, at index 0: level 2 gives 70.9.
    /// </summary>
    public IReadOnlyList<float> GetUpgradeValues(UpgradeDescription upgrade, int level) => [50.9f + 10 * level];

    public IReadOnlyList<float> GetUpgradeCosts(UpgradeDescription upgrade, int level) => [10];

    public int GetUpgradesCount(UpgradeDescription upgrade) => 5;

    public void ShowBehaviourElements(int index) => Told.Add($"elements {index}");

    public void ShowBehaviourWindows(int index) => Told.Add($"window {index}");

    /// <summary>
    /// Refuses every level, although CanEnterInGame says yes, so nothing is loaded.
    /// </summary>
    public bool EnterInGame(string levelKey) => false;

    /// <summary>
    /// A repeated name overwrites its payload but still counts: two sends of one event leave one
    /// entry and raise Sent by 2.
    /// </summary>
    public void Send(string name, IReadOnlyDictionary<string, string>? payload = null)
    {
        Events[name] = payload;
        Sent += 1;
    }

    public void SendStartLevel(string title) => Told.Add($"start {title}");

    public void SendWin(string title, int score) => Told.Add($"win {title}");

    /// <summary>
    /// Told keeps the progress with two decimals and leaves out the score.
    /// </summary>
    public void SendLose(string title, int score, float progress) => Told.Add($"lose {title} {progress:0.00}");

    public void SendPrematureExit(string title, int score, float progress) => Told.Add($"exit {title} {progress:0.00}");

    public void RecordLevelIncome(float rawCoins) => Told.Add($"income {rawCoins}");
}
