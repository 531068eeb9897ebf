namespace Spindrift.Dormant;

/// <summary>Tells other objects when no camera sees what is drawn on its own any more.</summary>
public sealed class VisionNotifier : Component
{
    public const string Message = "OnSomethingBecameInvisible";

    public SceneObject[] objectsToNotify = [];

    protected override void LeftView()
    {
        foreach (var listener in objectsToNotify) listener.Live()?.Send(Message);
    }
}
