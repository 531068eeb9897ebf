namespace Spindrift.Engine;

/// <summary>Hides what lies below it in the tree outside of its box, also from touches.</summary>
public class Mask : Component
{
    internal virtual bool Cuts => IsOn;
}
