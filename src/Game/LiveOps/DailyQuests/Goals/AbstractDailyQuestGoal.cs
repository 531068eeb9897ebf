namespace Spindrift.LiveOps;

/// <summary>Turns game events into progress of one active quest.</summary>
public abstract class AbstractDailyQuestGoal(DailyQuestTemplateData template)
{
    public DailyQuestTemplateData Template => template;

    /// <summary>How much an event adds to the quest; 0 or less for nothing.</summary>
    public abstract int Evaluate(in DailyQuestEvent questEvent);

    public virtual void OnRunStarted(string runId) { }

    public virtual void OnRunFinished(string runId, bool success) { }

    /// <summary>Whether this is the template's event, with the value of its filter if there is one.</summary>
    protected bool Matches(in DailyQuestEvent questEvent) =>
        questEvent.EventType == Template.EventType
        && (Template.FilterPayloadKey == "" || IsFilterValue(questEvent.GetString(Template.FilterPayloadKey)));

    protected bool IsFilterValue(string value) => string.Equals(value, Template.FilterPayloadValue, StringComparison.OrdinalIgnoreCase);
}

/// <summary>Counts matching events.</summary>
public sealed class DefaultCounterDailyQuestGoal(DailyQuestTemplateData template) : AbstractDailyQuestGoal(template)
{
    public override int Evaluate(in DailyQuestEvent questEvent)
    {
        if (questEvent.EventType != Template.EventType) return 0;
        var key = Template.FilterPayloadKey;
        if (key == "") return 1;
        if (Template.GoalType == QuestGoalType.Milestone
            && DailyQuestEvent.Number(questEvent.GetString(key)) >= DailyQuestEvent.Number(Template.FilterPayloadValue))
        {
            return Template.TargetValue;
        }
        return (IsFilterValue("true") ? questEvent.GetBool(key) : Matches(questEvent)) ? 1 : 0;
    }
}

/// <summary>Adds up the amounts of matching events.</summary>
public class CurrencyEarnedDailyQuestGoal(DailyQuestTemplateData template) : AbstractDailyQuestGoal(template)
{
    public override int Evaluate(in DailyQuestEvent questEvent) => Matches(questEvent) ? questEvent.GetInt("amount") : 0;
}

/// <summary>Adds up the amounts of a single run, and completes the quest when they reach the target.</summary>
public sealed class SingleRunCurrencyEarnedDailyQuestGoal(DailyQuestTemplateData template) : CurrencyEarnedDailyQuestGoal(template)
{
    int runTotal;

    public override void OnRunStarted(string runId) => runTotal = 0;

    public override int Evaluate(in DailyQuestEvent questEvent)
    {
        if (!Matches(questEvent)) return 0;
        runTotal = int.CreateSaturating((long)runTotal + base.Evaluate(questEvent));
        return runTotal >= Template.TargetValue ? Template.TargetValue : 0;
    }
}
