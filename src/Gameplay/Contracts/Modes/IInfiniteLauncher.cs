namespace Spindrift.Gameplay;

public interface IInfiniteLauncher
{
    bool IsAvailable { get; }

    bool IsRunInProgress { get; }

    /// <summary>Whether the run was started.</summary>
    bool StartRun(bool ignoreAttemptLimit);

    int LastRunRings { get; }

    int LastRunKeys { get; }

    /// <summary>Opens the result of the run that has just ended.</summary>
    void ShowRunResult();
}
