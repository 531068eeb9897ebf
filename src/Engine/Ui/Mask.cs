namespace Spindrift.Engine;

/// <summary>Nothing below it is drawn, or touched, outside of its box.</summary>
public class Mask : Component
{
    internal virtual bool Cuts => IsOn;
}
