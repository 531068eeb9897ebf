namespace Spindrift.Dormant;

public sealed class BaseCamera : Component
{
    protected override void Start() => RetiredCameraScripts.Retire(this);
}

public sealed class OverlayCamera : Component
{
    protected override void Start() => RetiredCameraScripts.Retire(this);
}

public sealed class CameraStackManager : Singleton<CameraStackManager>
{
    protected override void Start() => RetiredCameraScripts.Retire(this);
}

/// <summary>
/// Handles camera scripts that are no longer needed, since cameras draw in their own order: each logs a message and removes itself.
/// </summary>
static class RetiredCameraScripts
{
    internal static void Retire(Component script)
    {
        Log.Info($"Please delete this script {script.GetType().Name} from {script.Object.Name}!");
        script.Destroy();
    }
}
