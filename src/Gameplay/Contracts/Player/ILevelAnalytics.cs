namespace Spindrift.Gameplay;

/// <summary>Reports the start and the end of levels.</summary>
public interface ILevelAnalytics
{
    void LevelStart();

    void LevelContinue(float seconds);

    void RingDestroyed(int ring);

    void LevelComplete(bool completed, float seconds, IReadOnlyDictionary<string, string> payload);

    void SendAbilitiesLevelStats(IReadOnlyDictionary<string, object> abilities);
}
