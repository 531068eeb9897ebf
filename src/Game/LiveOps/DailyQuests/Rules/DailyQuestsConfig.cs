namespace Spindrift.LiveOps;

/// <summary>The settings read from the document "daily_quests". Of entries with the same id, the first counts.</summary>
public sealed class DailyQuestsConfig
{
    readonly Dictionary<string, DailyQuestTemplateData> _templatesById = [];

    public DailyQuestsConfig(GameParametersCollection p)
    {
        var flags = p["featureFlags"];
        DailyQuestsEnabled = flags.GetBool("dailyQuestsEnabled", true);
        DailyRewardsEnabled = flags.GetBool("dailyRewardsEnabled", true);
        LoginCalendarEnabled = flags.GetBool("loginCalendarEnabled", true);
        DailyPickupEnabled = flags.GetBool("dailyPickupEnabled", true);
        RerollEnabled = flags.GetBool("rerollEnabled", true);
        StreakMultiplierEnabled = flags.GetBool("streakMultiplierEnabled", false);
        GemsEnabled = flags.GetBool("gemsEnabled", true);
        QuestsPerDay = p.GetInt("questsPerDay", 5);
        MaxMonetizationQuests = p.GetInt("maxMonetizationQuests", 1);
        FreeRerollsPerDay = p.GetInt("freeRerollsPerDay", 1);
        AdRerollsPerDay = p.GetInt("adRerollsPerDay", 2);
        DefaultCooldownDays = p.GetInt("defaultCooldownDays", 3);
        DailyPickupProduct = p.GetString("dailyPickupProduct", "daily_quest_pickup");
        Templates = ParseCollection(p["templates"], static entry => new DailyQuestTemplateData(entry));
        RewardsByGrade = ParseMap(p["rewards"], static (map, grade) => map.GetString(grade, ""));
        Thresholds = ParseCollection(p["thresholds"], static entry =>
            new DailyThresholdData(entry.GetInt("id", 0), entry.GetFloat("fraction", 1), entry.GetString("product", "")));
        LoginCalendar = ParseCollection(p["loginCalendar"], static entry =>
            new LoginCalendarDayData(entry.GetInt("day", 1), entry.GetString("product", "")));
        StreakMultipliers = ParseCollection(p["streakMultipliers"], static entry =>
            new StreakMultiplierData(entry.GetInt("minStreak", 1), entry.GetInt("maxStreak", 999), entry.GetFloat("multiplier", 1)));
        TokenLimits = ParseMap(p["tokenLimits"], static (map, token) => map.GetInt(token, int.MaxValue));
        foreach (var template in Templates) _templatesById.TryAdd(template.Id, template);
    }

    /// <summary>
    /// Whether quests are on. If not, events don't count and the lobby shows no quests, but completed ones can still be claimed.
    /// </summary>
    public bool DailyQuestsEnabled { get; }
    public bool DailyRewardsEnabled { get; }
    public bool LoginCalendarEnabled { get; }
    public bool DailyPickupEnabled { get; }
    public bool RerollEnabled { get; }
    public bool StreakMultiplierEnabled { get; }
    public bool GemsEnabled { get; }
    public int QuestsPerDay { get; }
    public int MaxMonetizationQuests { get; }
    public int FreeRerollsPerDay { get; }
    public int AdRerollsPerDay { get; }

    /// <summary>Days of cooldown for a template that is no longer in the document.</summary>
    public int DefaultCooldownDays { get; }
    public string DailyPickupProduct { get; }
    public IReadOnlyList<DailyQuestTemplateData> Templates { get; }

    /// <summary>For each grade, the name of its product.</summary>
    public IReadOnlyDictionary<string, string> RewardsByGrade { get; }

    /// <summary>The chests on the bar of the day's points.</summary>
    public IReadOnlyList<DailyThresholdData> Thresholds { get; }
    public IReadOnlyList<LoginCalendarDayData> LoginCalendar { get; }
    public IReadOnlyList<StreakMultiplierData> StreakMultipliers { get; }
    public IReadOnlyDictionary<string, int> TokenLimits { get; }

    public DailyQuestTemplateData? Template(string id) => _templatesById.GetValueOrDefault(id);

    public DailyThresholdData? Threshold(int id) => Thresholds.FirstOrDefault(chest => chest.Id == id);

    public LoginCalendarDayData? CalendarDay(int day) => LoginCalendar.FirstOrDefault(entry => entry.Day == day);

    internal static T[] ParseCollection<T>(GameParametersCollection col, Func<GameParametersCollection, T> factory) =>
        [.. col.Items().Select(factory)];

    static Dictionary<string, T> ParseMap<T>(GameParametersCollection map, Func<GameParametersCollection, string, T> read)
    {
        Dictionary<string, T> entries = [];
        foreach (var key in map.GetKeys()) entries[key] = read(map, key);
        return entries;
    }
}

/// <param name="Fraction">The share of the day's points at which the chest opens.</param>
public sealed record DailyThresholdData(int Id, float Fraction, string ProductName);

public sealed record LoginCalendarDayData(int Day, string ProductName);

public sealed record StreakMultiplierData(int MinStreak, int MaxStreak, float Multiplier);
