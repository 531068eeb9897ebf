using Spindrift.Lobby;

namespace Spindrift.DebugTools;

/// <summary>
/// Base of tools with one button, which is disabled while its routine runs. The routine continues when the panel is hidden.
/// </summary>
public abstract class LevelTool(string caption) : DebugSceneDependedTool
{
    readonly PushButton _button = ToolParts.Push(caption);

    protected static void ReturnToLobby()
    {
        LevelManager.Instance?.StopLevelSilently();
        Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.Lobby);
        BarWindowController.Instance?.RefreshChapterFields();
    }

    protected SceneObject ActionButton() => _button.In(Box.Across(ToolParts.Height)).Named(caption);

    protected abstract IEnumerator Act();

    protected override void Init()
    {
        base.Init();
        Object.Add(new AwaitableButtonLocker { uiElement = _button }.Init(Act));
    }

    protected override IEnumerator LoadingCoroutine()
    {
        yield break;
    }

    protected override void TurnOff() { }
}
