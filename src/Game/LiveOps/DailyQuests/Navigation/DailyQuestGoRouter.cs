namespace Spindrift.LiveOps;

public interface IDailyQuestGoHandler
{
    void GoToQuest(string templateId);
}

/// <summary>Decides where the Go button of a quest leads.</summary>
/// <param name="targetOf">The "navigationTarget" of a template; null when there is no such template.</param>
public sealed class DailyQuestGoRouter(
    Func<string, string?> targetOf, IDailyQuestGoHandler fallback, IReadOnlyDictionary<string, IDailyQuestGoHandler> handlersByTarget)
    : IDailyQuestGoHandler
{
    /// <summary>To the lobby's tabs, and else into the player's level.</summary>
    public DailyQuestGoRouter(Func<string, string?> targetOf) : this(targetOf, new LastLevelDailyQuestGoHandler(), Tabs()) { }

    public static Dictionary<string, IDailyQuestGoHandler> Tabs() => new()
    {
        ["cards_screen"] = new CardsScreenDailyQuestGoHandler(),
        ["shop"] = new ShopDailyQuestGoHandler(),
        ["login_calendar"] = new LoginCalendarDailyQuestGoHandler(),
    };

    public void GoToQuest(string templateId) =>
        handlersByTarget.GetValueOrDefault(targetOf(templateId) ?? "", fallback).GoToQuest(templateId);
}
