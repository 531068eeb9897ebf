namespace Spindrift.Engagement;

/// <summary>
/// Base of what plans a feature's reminders: it adds each description once, sets the delay of the entry that it gets, and sends that by
/// its id, anew at every reschedule. In a game without a manager it does nothing.
/// </summary>
public abstract class BaseNotificationController : Component
{
    protected SimpleNotificationManager? Manager { get; private set; }

    protected virtual void Initialize() { }

    protected sealed override void Start() => (Manager = Resolver.Find<SimpleNotificationManager>())?.WhenInitialized(() =>
    {
        if (Life.Alive(this)) Initialize();
    });
}
