namespace Spindrift.DebugTools;

/// <summary>A tool that reports to its list when it is activated and when it is finished.</summary>
public class BaseDebugTool : BaseDebugComponent
{
    public Action? currentActivateAction;

    public void ActivateTool()
    {
        toolsProvider?.OnToolActivated(this);
        ToolAction();
    }

    public virtual void OnMessageClosed() => CompleteAction();

    public virtual void ToolAction() => currentActivateAction?.Invoke();

    public virtual void CompleteAction() => toolsProvider?.OnToolUsed(this);
}
