namespace Spindrift.Dormant;

/// <summary>Destroys its target when it is clicked, or its own object when it has none.</summary>
public sealed class DestroyButton : Button
{
    public SceneObject? Target;

    public DestroyButton() => Clicked = () => (Target ?? Object).Destroy();
}
