namespace Spindrift.DebugTools;

/// <summary>The root of the panel. It holds the tools of one scene and is destroyed when the next one starts loading.</summary>
public sealed class DebugToolsManager : BaseDebugComponent
{
    public required DebugToolsView debugToolsView;
    public AbstractDebugToolProvider[] debugToolsProviders = [];

    SceneLoaderManager? _scenes;

    /// <summary>Creates the tools. Call it once, after adding the panel to the scene.</summary>
    public void ActivateTools()
    {
        debugToolsManager = this;
        _scenes = Resolver.Need<SceneLoaderManager>();
        _scenes.SceneLoadStart += OnSceneStartLoading;
        foreach (var provider in debugToolsProviders)
        {
            var isForHere = provider.GetRequiredScenes().Contains(_scenes.currentSceneName, StringComparer.OrdinalIgnoreCase);
            if (!isForHere || provider.GetToolBlueprint() is not { } blueprint) continue;
            debugToolsView.AddTab(provider.GetToolCategory())?.AddTool(blueprint);
        }
        if (debugToolsView.ToolTabs is [var first, ..]) first.OpenTab();
    }

    public void Show() => debugToolsView.Object.ActiveSelf = true;

    /// <summary>Hides the panel. Detached tools stay visible.</summary>
    public void Hide() => debugToolsView.Object.ActiveSelf = false;

    protected override void Destroyed() => _scenes?.SceneLoadStart -= OnSceneStartLoading;

    void OnSceneStartLoading(string scene) => Object.Destroy();
}
