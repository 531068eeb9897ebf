namespace Spindrift.LiveOps;

/// <summary>Passes events of the event bus to the quests.</summary>
public sealed class DailyQuestFeed(DailyQuestsManager manager, IPrefs prefs)
{
    const string RunIdKey = "runId";

    string _runId = prefs.GetString(RunIdKey);

    public void Hear(string name, IReadOnlyDictionary<string, string>? payload)
    {
        if (name == GameplayEvents.RunStarted) manager.NotifyRunStarted(_runId = prefs.GetString(RunIdKey));
        var endsRun = name == GameplayEvents.RunFinished;
        if (endsRun) manager.NotifyRunFinished(_runId, success: true);
        manager.ProcessEvent(new(name, _runId, payload));
        if (!endsRun) return;
        manager.FlushPendingState();
        DailyQuestTelemetry.FlushQuestProgress();
    }
}
