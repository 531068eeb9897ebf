/*
 * The dropdown mirrors the names of the existing contexts and is refilled when one is added or
 * removed. The button activates the name that the dropdown shows at that moment.
 */
namespace Spindrift.DebugTools;

/// <summary>Activates one of the existing scene contexts.</summary>
public sealed class DebugToolSwitchSceneContext : BaseDebugComponent
{
    public readonly Dropdown contextsList = new();

    protected override SceneObject[] Layout() => [contextsList.Build(), Does("Switch", SwitchContext)];

    protected override void Init() => this.Follow(List)
        .Event(typeof(SceneContext), nameof(SceneContext.OnContextAdded))
        .Event(typeof(SceneContext), nameof(SceneContext.OnContextRemoved));

    void List() => contextsList.Options = [.. SceneContext.Names];

    void SwitchContext()
    {
        // An empty list offers no name to activate, so the click does nothing.
        if (contextsList.Options.Count > 0) SceneContext.SetActiveContext(contextsList.Caption);
    }
}
