using static Spindrift.LiveOps.QuestDifficulty;

namespace Spindrift.LiveOps;

/// <summary>Chooses a day's quests: one from each of the layers A to D, and a fifth, from layer E if possible.</summary>
static class QuestDraw
{
    /// <summary>For each layer, its difficulties in order of preference.</summary>
    static readonly QuestDifficulty[][] s_preferences =
    [
        [Easy, Medium, Hard, Trivial], [Medium, Easy, Hard, Trivial], [Medium, Easy, Trivial, Hard], [Hard, Medium, Easy, Trivial],
    ];

    internal static List<DailyQuestTemplateData> SelectQuestsForDay(List<DailyQuestTemplateData> candidates, DailyQuestsConfig config)
    {
        VNRandom.ShuffleList(candidates);
        List<DailyQuestTemplateData> day = [];
        for (var layer = QuestLayer.A; layer < QuestLayer.E; layer++)
        {
            var pool = OtherGoalsFirst(candidates.Where(template => template.Layer == layer && IsUnused(template)), day);
            if (Preferred(pool, s_preferences[(int)layer]) is { } taken && Fits(taken)) day.Add(taken);
        }
        var extras = OtherGoalsFirst(candidates.Where(template => IsUnused(template) && Fits(template)), day);
        if (extras.Count > 0) day.Add(extras.Find(static template => template.Layer == QuestLayer.E) ?? extras[0]);
        return day.GetRange(0, Math.Clamp(config.QuestsPerDay, 0, day.Count));

        bool IsUnused(DailyQuestTemplateData template) => !day.Exists(other => other.Id == template.Id);

        bool Fits(DailyQuestTemplateData template) =>
            !template.IsMonetizationQuest || day.Count(static other => other.IsMonetizationQuest) < config.MaxMonetizationQuests;
    }

    /// <summary>
    /// Moves quests that count the same as one of the day's to the end, so that a day only repeats itself when there is nothing else.
    /// </summary>
    internal static List<DailyQuestTemplateData> OtherGoalsFirst(
        IEnumerable<DailyQuestTemplateData> shuffled, IEnumerable<DailyQuestTemplateData> day) =>
        [.. shuffled.OrderBy(template => day.Any(template.CountsTheSameAs))];

    static DailyQuestTemplateData? Preferred(List<DailyQuestTemplateData> pool, QuestDifficulty[] preference)
    {
        foreach (var difficulty in preference)
            if (pool.Find(template => template.Difficulty == difficulty) is { } found) return found;
        return pool.FirstOrDefault();
    }
}
