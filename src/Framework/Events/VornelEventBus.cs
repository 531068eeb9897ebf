namespace Spindrift.Framework;

/// <summary>Makes game events of what a run tells.</summary>
public sealed class VornelEventBus(IGameEventObserverble events) : IEventBus
{
    /// <summary>After the game event, with the payload as it came: for those who count runs, such as the daily quests.</summary>
    public event Action<string, IReadOnlyDictionary<string, string>?>? Sent;

    public void Send(string name, IReadOnlyDictionary<string, string>? payload = null)
    {
        events.Notify(name, payload is null ? null : new GameEventsArgs(this, payload));
        if (Sent != null) Tell(name, payload);
    }

    void Tell(string name, IReadOnlyDictionary<string, string>? payload) => Events.Each(Sent, listener => listener(name, payload));
}
