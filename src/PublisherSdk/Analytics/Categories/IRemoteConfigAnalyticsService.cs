/*
 * Forwards the stages of a remote config exchange, from request to response, error or update, to
 * each bound back end. It keeps no state and does not check the order of the calls.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports what the remote config requests and receives.</summary>
public interface IRemoteConfigAnalyticsService : IRemoteConfigAnalytics;

/// <summary>
/// None of these methods has a default body, so a back end must implement all four, if only with
/// empty ones.
/// </summary>
public interface IRemoteConfigAnalytics
{
    void SendRemotesRequested(string serviceName);

    void SendRemotesResponse(string serviceName, IReadOnlyDictionary<string, string> keyValues);

    void SendRemotesResponseError(string serviceName, string errorMessage);

    void SendRemotesUpdate(string serviceName, IReadOnlyDictionary<string, string> values);
}

sealed class RemoteConfigAnalyticsService : Category<IRemoteConfigAnalytics>, IRemoteConfigAnalyticsService
{
    public void SendRemotesRequested(string serviceName) => Each(backEnd => backEnd.SendRemotesRequested(serviceName));

    /// <summary>
    /// The dictionary is passed on without a copy, so all back ends read the same object.
    /// </summary>
    public void SendRemotesResponse(string serviceName, IReadOnlyDictionary<string, string> keyValues) =>
        Each(backEnd => backEnd.SendRemotesResponse(serviceName, keyValues));

    public void SendRemotesResponseError(string serviceName, string errorMessage) =>
        Each(backEnd => backEnd.SendRemotesResponseError(serviceName, errorMessage));

    public void SendRemotesUpdate(string serviceName, IReadOnlyDictionary<string, string> values) =>
        Each(backEnd => backEnd.SendRemotesUpdate(serviceName, values));
}
