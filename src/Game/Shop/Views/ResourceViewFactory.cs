namespace Spindrift.Shop;

/// <summary>Makes the views of one resource.</summary>
public abstract class ResourceViewFactory : Component
{
    public string ResourceName { get; set; } = "";

    public abstract ResourceView? CreateResourceView(string resourceName, SceneObject? parent, int value, Color? labelColor);
}
