namespace Spindrift.Meta;

public enum TutorialType
{
    OVERLAY,
    POPUP,
}

/// <summary>A task of the tutorial: one button to press.</summary>
/// <param name="targetButton">
/// Finds the button. Called for a short while until it returns one, as pages and windows are built when they first open.
/// </param>
/// <param name="isDue">Returns whether the task is needed. If not, it is skipped.</param>
public readonly record struct TutorialTask(
    TutorialType tutorialType, Func<SceneObject?> targetButton, string? textKey = null, Func<bool>? isDue = null);

/// <param name="completionThreshold">
/// The number of completed tasks after which the step is saved as done. The remaining ones only show the way.
/// </param>
public readonly record struct TutorialStep(TutorialTask[] tutorialTasks, int completionThreshold)
{
    public bool IsCompleted(int furthestTaskIndex) => furthestTaskIndex == completionThreshold;
}
