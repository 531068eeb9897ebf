namespace Spindrift.Framework;

/// <summary>Fetches and activates the remote config at the start, and applies changes made while the game runs.</summary>
public sealed class FirebaseRemoteConfigAdapter : IRemoteConfig
{
    readonly InitStatus _initialized = new(false);
    readonly IFirebaseRemoteConfig? _client;

    /// <param name="client">Null if there is no remote config. The config is then empty, and nothing waits for it.</param>
    public FirebaseRemoteConfigAdapter(IFirebaseRemoteConfig? client)
    {
        _client = client;
        _initialized.Value = client is null;
        if (client is null) return;
        client.ConfigUpdated += _ => CoroutineRunner.ImmortalInstance?.Run(Activate(client, Task.CompletedTask));
        CoroutineRunner.ImmortalInstance?.Run(Activate(client, client.FetchAsync(TimeSpan.Zero)));
    }

    public event Action? Changed;

    public IValueObservable<bool> Initialized => _initialized;

    public IReadOnlyList<string> Keys { get; private set; } = [];

    public string GetValue(string key, string defaultValue) => Keys.Contains(key) ? _client!.GetValue(key).StringValue : defaultValue;

    IEnumerator Activate(IFirebaseRemoteConfig client, Task step)
    {
        while (!step.IsCompleted) yield return null;
        if (step.IsCompletedSuccessfully) step = client.ActivateAsync();
        while (!step.IsCompleted) yield return null;
        if (step.IsCompletedSuccessfully) Keys = [.. client.Keys];
        else DebugConsole.Log($"The remote config was not fetched: {step.Exception?.InnerException?.Message}");
        _initialized.Value = true;
        if (step.IsCompletedSuccessfully) Events.Tell(Changed);
    }
}
