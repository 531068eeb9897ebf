/*
 * Records what other modules report to analytics, as text lines in the order of the calls. It is
 * passed to the start as an installer and binds itself to the roles under which those modules look
 * for it. A test acts, then calls Take and compares the lines.
 */
namespace Spindrift.Tests;

/// <summary>A back end of the analytics that notes, a line each, what the remote config and the attribution report.</summary>
sealed class TestBackEnd : AbstractServiceInstaller, IEventCollector, IDeepLinkAnalytics, IConversionAnalytics, IAbTestsAnalytics,
    IRemoteConfigAnalytics
{
    readonly List<string> _lines = [];

    public override InstallerPriority Priority => InstallerPriority.Instant;

    /// <summary>All since it was last asked.</summary>
    public string[] Take()
    {
        // Copied before the list is cleared; the next call returns only what came after this one.
        string[] lines = [.. _lines];
        _lines.Clear();
        return lines;
    }

    /// <summary>
    /// The service name is left out, so a test sees only the event and its parameters.
    /// </summary>
    public void Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters = null) => Note(name, parameters);

    public void SendDeepLinkReceived(string sourceServiceName, IReadOnlyDictionary<string, object> deepLink) => Note("link", deepLink);

    public void SendConversion(string serviceName, IReadOnlyDictionary<string, object> data) => Note("conversion", data);

    public void SetAbProperties(string service, IReadOnlyDictionary<string, string>? properties) => Note($"tests {service}", properties);

    public void SendRemotesRequested(string serviceName) => _lines.Add($"request {serviceName}");

    /// <summary>
    /// The values are not noted, which keeps expected lines short; tests read them from the remote
    /// config.
    /// </summary>
    public void SendRemotesResponse(string serviceName, IReadOnlyDictionary<string, string> keyValues) => _lines.Add("response");

    public void SendRemotesResponseError(string serviceName, string errorMessage) => _lines.Add("error");

    public void SendRemotesUpdate(string serviceName, IReadOnlyDictionary<string, string> values) => _lines.Add("update");

    public void Flush() { }

    public void RemoveAbProperties() { }

    protected override void Install()
    {
        ServiceLocator.Bind<IDeepLinkAnalytics>().AddInstance(this);
        ServiceLocator.Bind<IConversionAnalytics>().AddInstance(this);
        ServiceLocator.Bind<IAbTestsAnalytics>().AddInstance(this);
        ServiceLocator.Bind<IRemoteConfigAnalytics>().AddInstance(this);
    }

    /// <summary>
    /// Each pair is added after a space, as in "tests FBS price=b"; null leaves the name alone. The
    /// invariant culture keeps numbers alike on each machine.
    /// </summary>
    void Note<T>(string name, IReadOnlyDictionary<string, T>? values) =>
        _lines.Add(name + string.Concat(values?.Select(static pair => FormattableString.Invariant($" {pair.Key}={pair.Value}")) ?? []));
}
