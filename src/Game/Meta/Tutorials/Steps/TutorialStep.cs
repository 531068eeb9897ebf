namespace Spindrift.Meta;

public enum TutorialType
{
    OVERLAY,
    POPUP,
}

/// <summary>One button to press.</summary>
/// <param name="targetButton">Asked until it answers, for a short while: pages and windows are built when they first open.</param>
/// <param name="isDue">False passes the task over at once.</param>
public readonly record struct TutorialTask(
    TutorialType tutorialType, Func<SceneObject?> targetButton, string? textKey = null, Func<bool>? isDue = null);

/// <param name="completionThreshold">After so many tasks the step is stored as done; the rest only show the way on.</param>
public readonly record struct TutorialStep(TutorialTask[] tutorialTasks, int completionThreshold)
{
    public bool IsCompleted(int furthestTaskIndex) => furthestTaskIndex == completionThreshold;
}
