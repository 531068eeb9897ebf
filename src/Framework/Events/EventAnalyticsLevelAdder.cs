namespace Spindrift.Framework;

/// <summary>Knows the player's level at the start of the scene or run. The analytics add it to every event.</summary>
public sealed class EventAnalyticsLevelAdder : IGameEventProcessor
{
    /// <summary>Boxed once, since every event uses them.</summary>
    (object Level, object Completed)? _known;

    public EventAnalyticsLevelAdder() => SceneManagerExtended.sceneLoadStarted += () => _known = null;

    /// <summary>The level; -1 if the game has no levels.</summary>
    public int GetLevel() => (int)Known.Level;

    public IEnumerator ProcessEvent(string eventId, GameEventsArgs eventArgs)
    {
        if (eventId == StartScenarioEvents.StartLvl.name) _known = null;
        eventArgs.SetArg("CompletedLevels", Known.Completed);
        eventArgs.SetArg("CurrentLevel", Known.Level);
        yield break;
    }

    (object Level, object Completed) Known => _known ??=
        Resolver.Find<ILevelManager>() is { IsLoaded: true } levels ? (levels.GetUserLevel(), levels.GetUserLevel() - 1) : (-1, -1);
}
