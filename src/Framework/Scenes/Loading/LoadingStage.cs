namespace Spindrift.Framework;

/// <summary>
/// Something that the loading screen waits for. It wakes when its block starts, on an object with the size of the reference canvas, and is
/// started again when the player retries after a failure.
/// </summary>
public abstract class LoadingStage : Component
{
    /// <summary>Text keys for common causes of a failure. Any other text key can be used too.</summary>
    public const string AnyError = "loading_error", NoConnection = "network_error", Damaged = "loading_damaged";

    public event Action? StageFinished;

    /// <summary>Raised when the stage has failed, with the text key of the cause.</summary>
    public event Action<string>? StageFailed;

    /// <summary>Progress of the stage, from 0 to 1.</summary>
    public virtual float Progress => 0;

    /// <summary>Whether the stage can start. Asked in every frame until it is true.</summary>
    public virtual bool CanStart => true;

    public virtual void StartStage() => OnStageFinished();

    protected void OnStageFinished() => Events.Tell(StageFinished);

    protected void OnStageFailed(string cause = AnyError) => Events.Tell(StageFailed, cause);
}
