namespace Spindrift.Framework;

/// <summary>
/// One thing that the loading screen waits for. It wakes when its block begins, on an object of the size of the reference canvas,
/// and is started again when it has failed and the player tries again.
/// </summary>
public abstract class LoadingStage : Component
{
    /// <summary>Causes of a failure. Any other is the text key of a sentence.</summary>
    public const string AnyError = "loading_error", NoConnection = "network_error", Damaged = "loading_damaged";

    public event Action? StageFinished;

    /// <summary>With the text key of the cause.</summary>
    public event Action<string>? StageFailed;

    /// <summary>How far it has come, 0 to 1.</summary>
    public virtual float Progress => 0;

    public virtual void StartStage() => OnStageFinished();

    protected void OnStageFinished() => Events.Tell(StageFinished);

    protected void OnStageFailed(string cause = AnyError) => Events.Tell(StageFailed, cause);
}
