namespace Spindrift.LiveOps;

public interface IDailyQuestGoHandler
{
    void GoToQuest(string templateId);
}

/// <summary>Decides where the Go button of a quest leads.</summary>
/// <param name="targetOf">Returns a template's "navigationTarget"; null if there is no such template.</param>
public sealed class DailyQuestGoRouter(
    Func<string, string?> targetOf, IDailyQuestGoHandler fallback, IReadOnlyDictionary<string, IDailyQuestGoHandler> handlersByTarget)
    : IDailyQuestGoHandler
{
    /// <summary>Routes to the lobby's tabs, and otherwise into the player's current level.</summary>
    public DailyQuestGoRouter(Func<string, string?> targetOf) : this(targetOf, new LastLevelDailyQuestGoHandler(), Tabs()) { }

    public static Dictionary<string, IDailyQuestGoHandler> Tabs() => new()
    {
        ["cards_screen"] = new CardsScreenDailyQuestGoHandler(),
        ["shop"] = new ShopDailyQuestGoHandler(),
        ["video"] = new VideoDailyQuestGoHandler(),
        ["login_calendar"] = new LoginCalendarDailyQuestGoHandler(),
    };

    public void GoToQuest(string templateId) =>
        handlersByTarget.GetValueOrDefault(targetOf(templateId) ?? "", fallback).GoToQuest(templateId);
}
