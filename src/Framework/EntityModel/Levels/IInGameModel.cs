namespace Spindrift.Framework;

/// <summary>A level as those see it who only want to know what is played.</summary>
public interface IInGameModel
{
    int LevelNumber { get; }

    string Name { get; }

    int Time { get; }

    int Difficulty { get; }

    bool IsCompleted { get; }

    /// <summary>Counts it as completed with all of its rings.</summary>
    void Complete();
}
