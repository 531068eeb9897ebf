namespace Spindrift.DebugTools;

/// <summary>Asks for the preparation of the run's numbers without running it: it shows only that there is somebody to ask.</summary>
public sealed class EditorLauncher : Component
{
    protected override void Wake() => _ = Resolver.Need<IGlobalConfig>().SystemPreparing();
}
