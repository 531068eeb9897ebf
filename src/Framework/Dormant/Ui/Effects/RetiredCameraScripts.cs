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

/// <summary>Cameras draw in their own order and need no stacking: whoever still carries one of these is told so.</summary>
static class RetiredCameraScripts
{
    internal static void Retire(Component script)
    {
        Log.Info($"Please delete this script {script.GetType().Name} from {script.Object.Name}!");
        script.Destroy();
    }
}
