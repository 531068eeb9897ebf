namespace Spindrift.Dormant;

/// <summary>Lets an animation clip destroy its object.</summary>
public sealed class ItselfDestroyer : Component
{
    public Action? DestroyHandler;

    public void destroySelf()
    {
        var handler = DestroyHandler;
        DestroyHandler = null;
        Events.Tell(handler);
        Object.Destroy();
    }
}
