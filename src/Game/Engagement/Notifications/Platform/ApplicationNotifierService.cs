namespace Spindrift.Engagement;

public interface INotificationSourceProvider
{
    /// <summary>The reminder's name. Null after a start without one, or by one that repeats.</summary>
    string? IntentData { get; }

    int Id { get; }

    string? Channel { get; }
}

/// <summary>Which reminder has started the game, if any.</summary>
public sealed class ApplicationNotifierService
{
    public INotificationSourceProvider PushInfo { get; } = new AndroidNotificationSourceProviderImplementation();
}

public sealed class AndroidNotificationSourceProviderImplementation : INotificationSourceProvider
{
    readonly NotificationIntent? _intent;

    public AndroidNotificationSourceProviderImplementation()
    {
        var service = Resolver.Find<INotificationService>();
        service?.Initialize();
        _intent = service?.LaunchIntent;
    }

    public string? IntentData => _intent?.IntentData;

    public int Id => _intent?.Id ?? 0;

    public string? Channel => _intent?.Channel;
}
