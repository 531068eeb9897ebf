namespace Spindrift.Framework;

/// <summary>What is needed to know about a level in order to play it.</summary>
public interface IInGameModel
{
    int LevelNumber { get; }

    string Name { get; }

    int Time { get; }

    int Difficulty { get; }

    bool IsCompleted { get; }

    /// <summary>Counts the level as completed with all its rings.</summary>
    void Complete();
}
