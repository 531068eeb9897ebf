/*
 * Init makes this the shared provider, through which tools and lists reach it. ActivateTools shows
 * the list that belongs to the active scene. A tool reports its start and its end here, and the
 * list shown is told of the end.
 */
namespace Spindrift.DebugTools;

/// <summary>A simple way to offer tools without tabs: one list for each kind of scene.</summary>
public sealed class DebugToolsProvider : BaseDebugComponent
{
    /// <param name="sceneName">Name of a <see cref="SceneType"/>.</param>
    public sealed record ToolSelector(string sceneName, DebugToolsList toolsList);

    public ToolSelector[] toolSelector = [];

    DebugToolsList? _currentActiveToolsList;
    BaseDebugTool? _currentActiveTool;

    public void ActivateTools()
    {
        // The former list is hidden first, since the scene may have changed. If no selector
        // matches the new one, no list is shown.
        _currentActiveToolsList?.HideMenu();
        var scene = Resolver.Need<SceneLoaderManager>().ActiveSceneType.ToString();
        // The name must match the scene type exactly, including case, and the first match wins.
        _currentActiveToolsList = Array.Find(toolSelector, selector => selector.sceneName == scene)?.toolsList;
        _currentActiveToolsList?.ShowMenu();
    }

    public void OnCloseMenu()
    {
        // The first close hides the list; another one, with no list left, hides the provider's own
        // object.
        if (_currentActiveToolsList is null) Object.ActiveSelf = false;
        else _currentActiveToolsList.HideMenu();
        _currentActiveToolsList = null;
    }

    public void OnToolActivated(BaseDebugTool tool) => _currentActiveTool = tool;

    public void OnToolUsed(BaseDebugTool tool)
    {
        // A mismatch is only logged, and the current tool is cleared all the same. A tool that
        // ends while none is active is not an error.
        if (_currentActiveTool != null && _currentActiveTool != tool) Log.Error("completed tool is not the same, that was activated");
        _currentActiveToolsList?.OnToolUsed();
        _currentActiveTool = null;
    }

    protected override void Init()
    {
        // Only an object at the top of its tree is marked; one placed under another is left as it
        // is.
        if (Object.Top == Object) Object.OutlivesScenes = true;
        toolsProvider = this;
    }
}
