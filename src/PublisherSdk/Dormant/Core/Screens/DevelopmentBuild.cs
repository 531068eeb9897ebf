namespace Spindrift.Dormant;

/// <summary>Marks an object that only developers should see.</summary>
public sealed class DevelopmentBuild : Component
{
    protected override void Start()
    {
        if (!DebugModel.ShowDebugUI) Object.Destroy();
    }
}
