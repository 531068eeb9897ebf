/*
 * Runs the move as a coroutine: it locks the interface, asks FocusGroupController for the switch,
 * waits until the profile shows the new group, unlocks, and reports the result in a toast.
 * AfterFGChange follows whether or not the move succeeded, and subclasses can replace it. Only
 * then is the scenario marked completed and ExecutionFinished told.
 */
using Spindrift.Engagement;

namespace Spindrift.DebugTools;

/// <summary>Moves the player to another test group and then reloads the lobby. It keeps running while the lobby is destroyed.</summary>
public class DebugToolFGChangerImmortalScenario : IScenarioItem
{
    const float Patience = 30, ToastTime = 10;

    public event Action<IScenarioItem>? ExecutionFinished;

    public required string FocusGroup { get; init; }

    public bool IsRunning { get; private set; }

    public bool IsCompleted { get; private set; }

    public bool IsRemovable => true;

    public bool CheckCondition() => true;

    public void Execute() => CoroutineRunner.ImmortalInstance?.Run(Switch());

    public bool TryCancel() => false;

    protected virtual IEnumerator AfterFGChange()
    {
        // Skipped if the player is no longer in the lobby or a scene is already loading.
        if (Resolver.Need<SceneLoaderManager>() is { ActiveSceneType: SceneType.Lobby, sceneLoading: false } scenes) scenes.ReloadScene();
        yield break;
    }

    IEnumerator Switch()
    {
        IsRunning = true;
        var profile = Resolver.Need<IUserProfileController>().UserProfile;
        Resolver.Find<IUILocker>()?.LockGui(isInvisibleLocker: false);
        Resolver.Need<FocusGroupController>().SwitchFocusGroup(FocusGroup);
        // Gives up after 30 seconds, counted in unscaled time so that a stopped game clock cannot
        // keep the interface locked.
        for (var left = Patience; profile.FocusGroupId != FocusGroup && left > 0; left -= Time.UnscaledDelta) yield return null;
        Resolver.Find<IUILocker>()?.UnlockGui(isInvisibleLocker: false);
        if (profile.FocusGroupId == FocusGroup) Toast.Log($"You are in the {FocusGroup} focus group now!", Toast.LogLevel.Debug, ToastTime);
        else Toast.Log("Миграция не удалась!", Toast.LogLevel.Error, ToastTime);
        yield return AfterFGChange();
        (IsRunning, IsCompleted) = (false, true);
        Events.Tell(ExecutionFinished, this);
    }
}
