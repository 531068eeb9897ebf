namespace Spindrift.DebugTools;

/// <summary>The root of the panel. It has the tools of one scene, and goes when another begins to load.</summary>
public sealed class DebugToolsManager : BaseDebugComponent
{
    public required DebugToolsView debugToolsView;
    public AbstractDebugToolProvider[] debugToolsProviders = [];

    SceneLoaderManager? _scenes;

    /// <summary>Once, when it has been put into the scene.</summary>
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

    /// <summary>Tools that were torn off stay.</summary>
    public void Hide() => debugToolsView.Object.ActiveSelf = false;

    protected override void Destroyed() => _scenes?.SceneLoadStart -= OnSceneStartLoading;

    void OnSceneStartLoading(string scene) => Object.Destroy();
}
