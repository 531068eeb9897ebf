namespace Spindrift.Gameplay;

public interface IDungeonLauncher
{
    bool IsAvailable { get; }

    bool IsRunInProgress { get; }

    /// <summary>Starts a run. Returns false when it could not be started.</summary>
    bool StartRun(int difficulty, bool ignoreEntryCost);
}
