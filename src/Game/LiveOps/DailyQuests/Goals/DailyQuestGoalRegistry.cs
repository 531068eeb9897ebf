namespace Spindrift.LiveOps;

/// <summary>
/// Creates the goal for a template: the one registered for its id, or else the default. That counts events, but adds up what was earned.
/// </summary>
public sealed class DailyQuestGoalRegistry
{
    readonly Dictionary<string, Func<DailyQuestTemplateData, AbstractDailyQuestGoal>> factories = [];
    Func<DailyQuestTemplateData, AbstractDailyQuestGoal>? defaultFactory = static template =>
        template is { EventType: GameplayEvents.CurrencyEarned, GoalType: not QuestGoalType.Milestone }
            ? new CurrencyEarnedDailyQuestGoal(template)
            : new DefaultCounterDailyQuestGoal(template);

    public void Register(string templateId, Func<DailyQuestTemplateData, AbstractDailyQuestGoal> factory) =>
        factories[templateId] = factory;

    /// <summary>Sets the default. With null, templates without a factory of their own get no goal.</summary>
    public void SetDefaultFactory(Func<DailyQuestTemplateData, AbstractDailyQuestGoal>? factory) => defaultFactory = factory;

    public AbstractDailyQuestGoal? Create(DailyQuestTemplateData template) =>
        (factories.GetValueOrDefault(template.Id) ?? defaultFactory)?.Invoke(template);
}
