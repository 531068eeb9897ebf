namespace Spindrift.Framework;

/// <summary>Makes game events of what a run tells.</summary>
public sealed class VornelEventBus(IGameEventObserverble events) : IEventBus
{
    /// <summary>A run sends the same payloads again and again, such as each time an ability fires.</summary>
    readonly Dictionary<string, (object Payload, GameEventsArgs Args)> _last = [];

    /// <summary>After the game event, with the payload as it came: for those who count runs, such as the daily quests.</summary>
    public event Action<string, IReadOnlyDictionary<string, string>?>? Sent;

    public void Send(string name, IReadOnlyDictionary<string, string>? payload = null)
    {
        events.Notify(name, payload is null ? null : ArgsOf(name, payload));
        if (Sent != null) Tell(name, payload);
    }

    GameEventsArgs ArgsOf(string name, IReadOnlyDictionary<string, string> payload)
    {
        if (_last.TryGetValue(name, out var last) && last.Payload == payload && last.Args is { Sended: true, IsUntouched: true })
            last.Args.Reuse();
        else _last[name] = last = (payload, new GameEventsArgs(this, payload));
        return last.Args;
    }

    void Tell(string name, IReadOnlyDictionary<string, string>? payload) => Events.Each(Sent, listener => listener(name, payload));
}
