namespace Spindrift.Dormant;

/// <summary>Has a method that destroys its object, to be called by a clip or a button.</summary>
public sealed class DestroyableBlueprint : Component
{
    public void DestroyBlueprint() => Object.Destroy();
}
