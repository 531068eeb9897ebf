namespace Spindrift.Dormant;

/// <summary>Notifies other objects when what is drawn on its own is no longer visible to any camera.</summary>
public sealed class VisionNotifier : Component
{
    public const string Message = "OnSomethingBecameInvisible";

    public SceneObject[] objectsToNotify = [];

    protected override void LeftView()
    {
        foreach (var listener in objectsToNotify) listener.Live()?.Send(Message);
    }
}
