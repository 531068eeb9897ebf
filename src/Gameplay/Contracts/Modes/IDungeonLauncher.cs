namespace Spindrift.Gameplay;

public interface IDungeonLauncher
{
    bool IsAvailable { get; }

    bool IsRunInProgress { get; }

    /// <summary>Whether the run was started.</summary>
    bool StartRun(int difficulty, bool ignoreEntryCost);
}
