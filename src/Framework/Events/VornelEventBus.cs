using System.Runtime.CompilerServices;

namespace Spindrift.Framework;

/// <summary>Converts the events of a run into game events.</summary>
public sealed class VornelEventBus(IGameEventObserverble events) : Component, IEventBus
{
    /// <summary>Reused, since a run sends the same payloads many times, such as whenever an ability fires.</summary>
    readonly ConditionalWeakTable<object, GameEventsArgs> _made = [];

    /// <summary>
    /// Raised after the game event, with the original payload. For code that counts actions in runs, such as the daily quests.
    /// </summary>
    public event Action<string, IReadOnlyDictionary<string, string>?>? Sent;

    public void Send(string name, IReadOnlyDictionary<string, string>? payload = null)
    {
        events.Notify(name, payload is null ? null : ArgsOf(payload));
        Events.Tell(Sent, name, payload);
    }

    /// <summary>The cached events refer to this bus, and some payloads are static: they would keep the whole game in memory.</summary>
    protected override void Destroyed() => _made.Clear();

    GameEventsArgs ArgsOf(IReadOnlyDictionary<string, string> payload)
    {
        if (_made.TryGetValue(payload, out var args) && args is { Sended: true, IsUntouched: true }) args.Reuse();
        else _made.AddOrUpdate(payload, args = new GameEventsArgs(this, payload));
        return args;
    }
}
