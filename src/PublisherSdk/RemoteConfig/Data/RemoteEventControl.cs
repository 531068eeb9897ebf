namespace Spindrift.PublisherSdk;

/// <summary>Gives the analytics their event filters: the built-in ones at once, the remote ones when the first fetch ends.</summary>
static class RemoteEventControl
{
    public static void Apply(IRemoteConfig remote, FilterData filters)
    {
        OnFilterUpdated(filters);
        remote.InvokeOnFullyInitialized(() =>
        {
            OnFilterUpdated(filters);
            filters.Updated += OnFilterUpdated;
        });
    }

    static void OnFilterUpdated(FilterData filters)
    {
        if (Orbisk.ServiceLocator.Resolve<IAnalyticsFilter>() is not { } registry) return;
        registry.QuillmetricsFilter = CreateFilter("Quill", filters.QuillmetricsFilter);
        registry.AppMetricaAnalyticsFilter = CreateFilter("AM", filters.AppMetricaAnalyticsFilter);
        registry.FirebaseAnalyticsFilter = CreateFilter("FBS", filters.FirebaseAnalyticsFilter);
        registry.AppsFlyerAnalyticsFilter = CreateFilter("AF", filters.AppsFlyerAnalyticsFilter);
    }

    /// <summary>Returns null, which lets all events through, if the document is missing or invalid.</summary>
    static EventFilter? CreateFilter(string serviceName, string? document)
    {
        if (string.IsNullOrEmpty(document)) return null;
        if (JsonUtility.Deserialize(document) is not Dictionary<string, object?> config)
        {
            Orbisk.Logger.LogError($"Error during {document} parsing. Please check filter's json format.\nIt is no JSON object.");
            return null;
        }
        List<string> blocked = [.. (config.GetValueOrDefault("BlockedEvents") as List<object?> ?? []).OfType<string>()];
        Orbisk.Logger.LogInfo(() =>
            $"Set filter for {serviceName} from {document} with events {string.Concat(blocked.Select(static name => $" {name};"))}");
        return new EventFilter(blocked);
    }

    sealed class EventFilter(List<string> blocked) : IEventFilter
    {
        public bool CanSendEvent(string eventName) => !blocked.Contains(eventName);

        public IReadOnlyCollection<string> GetBlockedEvents() => blocked;
    }
}
