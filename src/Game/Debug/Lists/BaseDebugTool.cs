namespace Spindrift.DebugTools;

/// <summary>A tool that tells its list when it is taken up and when it is done.</summary>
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
