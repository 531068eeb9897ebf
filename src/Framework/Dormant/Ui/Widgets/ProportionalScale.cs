namespace Spindrift.Dormant;

/// <summary>Removes the stretch of its object by setting the vertical scale to the horizontal one.</summary>
public sealed class ProportionalScale : Component
{
    public bool isEnabled = true;

    protected override void Enable()
    {
        if (isEnabled) Object.Scale = Object.Scale with { Y = Object.Scale.X };
    }
}
