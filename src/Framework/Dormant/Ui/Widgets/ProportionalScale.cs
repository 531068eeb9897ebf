namespace Spindrift.Dormant;

/// <summary>Undoes a stretch that its object was built with: it becomes as high in scale as it is wide.</summary>
public sealed class ProportionalScale : Component
{
    public bool isEnabled = true;

    protected override void Enable()
    {
        if (isEnabled) Object.Scale = Object.Scale with { Y = Object.Scale.X };
    }
}
