namespace Spindrift.Dormant;

/// <summary>For a clip or a button that ends its own object.</summary>
public sealed class DestroyableBlueprint : Component
{
    public void DestroyBlueprint() => Object.Destroy();
}
