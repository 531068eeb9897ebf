namespace Spindrift.Gameplay;

/// <summary>Tells analytics and daily quests what happens in a run. See <see cref="GameplayEvents"/>.</summary>
public interface IEventBus
{
    void Send(string name, IReadOnlyDictionary<string, string>? payload = null);
}
