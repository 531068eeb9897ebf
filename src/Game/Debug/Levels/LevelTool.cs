using Spindrift.Lobby;

namespace Spindrift.DebugTools;

/// <summary>A tool with one button, which is off while its routine runs. That goes on when the panel is hidden.</summary>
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
