namespace Spindrift.DebugTools;

/// <summary>Requests the run's settings without running the returned routine. It only shows that the service exists.</summary>
public sealed class EditorLauncher : Component
{
    protected override void Wake() => _ = Resolver.Need<IGlobalConfig>().SystemPreparing();
}
