using System.Runtime.CompilerServices;

namespace Spindrift.Framework;

/// <summary>Makes game events of what a run tells.</summary>
public sealed class VornelEventBus(IGameEventObserverble events) : Component, IEventBus
{
    /// <summary>A run sends the same payloads again and again, such as each time an ability fires.</summary>
    readonly ConditionalWeakTable<object, GameEventsArgs> _made = [];

    /// <summary>After the game event, with the payload as it came: for those who count runs, such as the daily quests.</summary>
    public event Action<string, IReadOnlyDictionary<string, string>?>? Sent;

    public void Send(string name, IReadOnlyDictionary<string, string>? payload = null)
    {
        events.Notify(name, payload is null ? null : ArgsOf(payload));
        Events.Tell(Sent, name, payload);
    }

    /// <summary>What is kept knows this bus, and some payloads are static: they would hold on to the whole game for good.</summary>
    protected override void Destroyed() => _made.Clear();

    GameEventsArgs ArgsOf(IReadOnlyDictionary<string, string> payload)
    {
        if (_made.TryGetValue(payload, out var args) && args is { Sended: true, IsUntouched: true }) args.Reuse();
        else _made.AddOrUpdate(payload, args = new GameEventsArgs(this, payload));
        return args;
    }
}
