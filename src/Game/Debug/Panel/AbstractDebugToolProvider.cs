namespace Spindrift.DebugTools;

/// <summary>Provides one tool to the panel, with its tab and the scenes in which it is available.</summary>
public abstract class AbstractDebugToolProvider : BaseDebugTool
{
    public abstract Func<SceneObject>? GetToolBlueprint();

    public abstract string GetToolCategory();

    public abstract string[] GetRequiredScenes();
}

public sealed class BaseDebugToolProvider : AbstractDebugToolProvider
{
    public string[] scenes = [];
    public string category = "";
    public Func<SceneObject>? toolBlueprint;

    public override Func<SceneObject>? GetToolBlueprint() => toolBlueprint;

    public override string GetToolCategory() => category;

    public override string[] GetRequiredScenes() => scenes;
}
