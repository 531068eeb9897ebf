namespace Spindrift.Gameplay;

/// <summary>Reports what happens in a run to analytics and daily quests. See <see cref="GameplayEvents"/>.</summary>
public interface IEventBus
{
    void Send(string name, IReadOnlyDictionary<string, string>? payload = null);
}
