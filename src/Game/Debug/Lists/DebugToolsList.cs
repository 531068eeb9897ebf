namespace Spindrift.DebugTools;

/// <summary>The menu of tools for one kind of scene.</summary>
public class DebugToolsList : BaseDebugComponent
{
    public virtual void ShowMenu() => Object.ActiveSelf = true;

    public virtual void HideMenu() => Object.ActiveSelf = false;

    public virtual void Close() => toolsProvider?.OnCloseMenu();

    public virtual void OnToolUsed() { }
}
