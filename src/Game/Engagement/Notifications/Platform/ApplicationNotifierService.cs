namespace Spindrift.Engagement;

public interface INotificationSourceProvider
{
    /// <summary>The name of the reminder that started the game. Null if there was none or if it was a repeating one.</summary>
    string? IntentData { get; }

    int Id { get; }

    string? Channel { get; }
}

/// <summary>Provides the reminder that started the game, if any.</summary>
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
