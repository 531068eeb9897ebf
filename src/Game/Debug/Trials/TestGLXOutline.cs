namespace Spindrift.DebugTools;

/// <summary>Keeps the outline of its object's label at a certain width.</summary>
public sealed class TestGLXOutline : Component
{
    public float width;

    protected override void Update()
    {
        if (Object.Get<Label>() is { } text && text.Style.Outline != width) text.Style = text.Style with { Outline = width };
    }
}
