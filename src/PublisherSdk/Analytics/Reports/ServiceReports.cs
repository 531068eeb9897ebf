/*
 * Translates each notification into one event and sends it at once, without asking for a flush and
 * without keeping state. Data about hangs passes through unchanged, while the other methods build
 * their parameters here. The remote config events that carry a result share SendRemotes.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports the state of the game and the services around it: hangs, refused requests, the remote config.</summary>
public sealed class ServiceReports(IAnalytics analytics) : IApplicationHealthAnalytics, IServiceResponseAnalytics, IRemoteConfigAnalytics
{
    public void LogAnrDetected(IReadOnlyDictionary<string, object> data) => analytics.SendEvent("anr_detected", data);

    public void LogAnrFalsePositive(IReadOnlyDictionary<string, object> data) => analytics.SendEvent("anr_false_positive_detected", data);

    public void LogAnrPreviousSession(IReadOnlyDictionary<string, object> data) => analytics.SendEvent("anr_previous_session_error", data);

    public void SendServiceResponse(ServiceResponseData response)
    {
        Dictionary<string, object> parameters = new() { ["service_name"] = response.ServiceName, ["code"] = response.Code };
        // The service name and code are sent in every case; an empty request name or description
        // leaves its key out.
        if (!string.IsNullOrEmpty(response.RequestName)) parameters["request_name"] = response.RequestName;
        if (!string.IsNullOrEmpty(response.Description)) parameters["message"] = response.Description;
        analytics.SendEvent("service_response", parameters);
    }

    public void SendRemotesRequested(string serviceName) =>
        analytics.SendEvent("remote_config_request", new Dictionary<string, object> { ["source"] = serviceName });

    /// <summary>
    /// The pairs are copied, so later changes to the caller's dictionary do not reach the event.
    /// They travel as one nested value under "config_params", not as separate parameters.
    /// </summary>
    public void SendRemotesResponse(string serviceName, IReadOnlyDictionary<string, string> keyValues) =>
        SendRemotes("remote_config_response", serviceName, "config_params", keyValues.ToDictionary());

    public void SendRemotesResponseError(string serviceName, string errorMessage) =>
        SendRemotes("remote_config_response_error", serviceName, "error_type", errorMessage);

    public void SendRemotesUpdate(string serviceName, IReadOnlyDictionary<string, string> values) =>
        SendRemotes("remote_config_update", serviceName, "config_params", values.ToDictionary());

    /// <summary>
    /// The key must not be "source", because the second entry would then overwrite the name of the
    /// service.
    /// </summary>
    void SendRemotes(string name, string source, string key, object value) =>
        analytics.SendEvent(name, new Dictionary<string, object> { ["source"] = source, [key] = value });
}
