namespace Spindrift.Gameplay;

public interface IInfiniteLauncher
{
    bool IsAvailable { get; }

    bool IsRunInProgress { get; }

    /// <summary>Starts a run. Returns false when it could not be started.</summary>
    bool StartRun(bool ignoreAttemptLimit);

    int LastRunRings { get; }

    int LastRunKeys { get; }

    /// <summary>Opens the result of the run that has just ended.</summary>
    void ShowRunResult();
}
