namespace Spindrift.Dormant;

/// <summary>Detaches its object from its parents when enabled, keeping the values of its local position, rotation and scale.</summary>
public sealed class PutCanvasToRoot : Component
{
    protected override void Enable() => Object.SetParent(null, keepWorldPlace: false);
}
