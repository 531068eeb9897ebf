namespace Spindrift.LiveOps;

/// <summary>The definition of a quest.</summary>
public sealed class DailyQuestTemplateData(GameParametersCollection p)
{
    public string Id { get; } = p.GetString("id", "");
    public QuestLayer Layer { get; } = Member<QuestLayer>(p.GetString("layer", "B"));
    public string Icon { get; } = p.GetString("icon", "ic_play");
    public QuestDifficulty Difficulty { get; } = Member<QuestDifficulty>(p.GetString("difficulty", "Medium"));
    public QuestGoalType GoalType { get; } = Member<QuestGoalType>(p.GetString("goalType", "Counter"));

    /// <summary>The event that counts, one of <see cref="GameplayEvents"/>.</summary>
    public string EventType { get; } = p.GetString("eventType", "");
    public int TargetValue { get; } = p.GetInt("targetValue", 1);
    public string RewardGrade { get; } = p.GetString("rewardGrade", "R1");
    public int DailyPoints { get; } = p.GetInt("dailyPoints", 10);
    public int CooldownDays { get; } = p.GetInt("cooldownDays", 3);
    public string NavigationTarget { get; } = p.GetString("navigationTarget", "battle_start");
    public bool IsMonetizationQuest { get; } = p.GetBool("isMonetizationQuest", false);
    public string FilterPayloadKey { get; } = p.GetString("filterPayloadKey", "");
    public string FilterPayloadValue { get; } = p.GetString("filterPayloadValue", "");
    public bool Disabled { get; } = p.GetBool("disabled", false);
    public IReadOnlyList<string> AvailabilityRules { get; } =
        DailyQuestsConfig.ParseCollection(p["availabilityRules"], static rule => rule.AsString(""));

    /// <summary>Whether the same events advance both quests, whatever their targets.</summary>
    public bool CountsTheSameAs(DailyQuestTemplateData other) =>
        (EventType, FilterPayloadKey, FilterPayloadValue) == (other.EventType, other.FilterPayloadKey, other.FilterPayloadValue);

    /// <summary>Reads an enum member; an unknown name gives the first.</summary>
    static T Member<T>(string name) where T : struct, Enum => Enum.TryParse<T>(name, ignoreCase: true, out var member) ? member : default;
}

/// <summary>The slots of a day: each day has one quest from each layer.</summary>
public enum QuestLayer
{
    A = 0,
    B = 1,
    C = 2,
    D = 3,
    E = 4,
}

public enum QuestDifficulty
{
    Trivial = 0,
    Easy = 1,
    Medium = 2,
    Hard = 3,
}

/// <summary>How a quest counts. All kinds count events, except <see cref="Milestone"/>.</summary>
public enum QuestGoalType
{
    Counter = 0,
    ContextCondition = 1,
    SpecificObject = 2,

    /// <summary>Completed at once by an event whose number reaches that of the filter.</summary>
    Milestone = 3,
    Streak = 4,
    Challenge = 5,
}
