namespace Spindrift.Engagement;

/// <summary>
/// Base class for the reminders of a feature. Add each reminder once, set the delay of the returned entry, and send it by its id whenever
/// reminders are rescheduled. Without a manager it does nothing.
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
