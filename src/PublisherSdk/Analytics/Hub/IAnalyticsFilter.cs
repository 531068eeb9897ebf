/*
 * Keeps one event filter per analytics back end, found by the name of the service. The named
 * properties of IAnalyticsFilter only call GetFilter and SetFilter with a fixed key, so an
 * implementing class supplies just those two methods. AnalyticsFilterInstaller binds one
 * AnalyticsFilter instance, whose dictionary holds what callers set.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Which events each back end must not send. A back end without a filter sends all.</summary>
public interface IAnalyticsFilter
{
    IEventFilter? QuillmetricsFilter { get => GetFilter("Quillmetrics"); set => SetFilter("Quillmetrics", value); }

    IEventFilter? AppMetricaAnalyticsFilter { get => GetFilter("AppMetrica"); set => SetFilter("AppMetrica", value); }

    IEventFilter? GameAnalyticsFilter { get => GetFilter("GameAnalytics"); set => SetFilter("GameAnalytics", value); }

    IEventFilter? FacebookAnalyticsFilter { get => GetFilter("Facebook"); set => SetFilter("Facebook", value); }

    IEventFilter? FirebaseAnalyticsFilter { get => GetFilter("Firebase"); set => SetFilter("Firebase", value); }

    IEventFilter? AppsFlyerAnalyticsFilter { get => GetFilter("AppsFlyer"); set => SetFilter("AppsFlyer", value); }

    IEventFilter? GetFilter(string serviceName);

    void SetFilter(string serviceName, IEventFilter? filter);
}

public interface IEventFilter
{
    bool CanSendEvent(string eventName);

    IReadOnlyCollection<string> GetBlockedEvents();
}

/// <summary>Installs at once, since the remote config looks for the filters while it installs.</summary>
public sealed class AnalyticsFilterInstaller : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.Instant;

    protected override void Install() => ServiceLocator.Bind<IAnalyticsFilter>().FromInstance(new AnalyticsFilter());
}

sealed class AnalyticsFilter : IAnalyticsFilter
{
    /// <summary>
    /// Keys are case-sensitive: a filter stored under "AppMetrica" is not found as "appmetrica". A
    /// missing key and a stored null both read as null.
    /// </summary>
    readonly Dictionary<string, IEventFilter?> _filters = [];

    public IEventFilter? GetFilter(string serviceName) => _filters.GetValueOrDefault(serviceName);

    public void SetFilter(string serviceName, IEventFilter? filter)
    {
        // Replaces an earlier filter, also when the new one is null; the back end then counts as
        // having no filter.
        _filters[serviceName] = filter;
        if (filter is null) Orbisk.Logger.LogWarning($"Set empty filter for {serviceName}, check for proper json format of filter");
        else Orbisk.Logger.LogInfo(() => $"Set filter for {serviceName} with events:{Listed(filter)}");
    }

    static string Listed(IEventFilter filter) => string.Concat(filter.GetBlockedEvents().Select(static name => $" {name};"));
}
