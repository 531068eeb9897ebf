namespace Spindrift.Dormant;

/// <summary>Takes its object out of its parents whenever it is enabled; its own place, turn and scale become those in the world.</summary>
public sealed class PutCanvasToRoot : Component
{
    protected override void Enable() => Object.SetParent(null, keepWorldPlace: false);
}
