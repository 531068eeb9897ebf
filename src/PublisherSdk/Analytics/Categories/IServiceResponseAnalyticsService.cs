/*
 * Forwards responses of outside services to the back ends as one record each, after dropping those
 * with code 200.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports failed responses of outside services.</summary>
public interface IServiceResponseAnalyticsService
{
    void SendResponseFromService(string serviceName, string? requestName, int code, string? message);
}

/// <summary>
/// The hub does not implement this interface, so looking up the back ends cannot return the hub
/// itself.
/// </summary>
public interface IServiceResponseAnalytics
{
    void SendServiceResponse(ServiceResponseData response);
}

public sealed record ServiceResponseData(string ServiceName, string? RequestName, int Code, string? Description);

sealed class ServiceResponseAnalyticsService : Category<IServiceResponseAnalytics>, IServiceResponseAnalyticsService
{
    public void SendResponseFromService(string serviceName, string? requestName, int code, string? message)
    {
        // Only the exact code 200 is dropped; 404 or 0, for instance, is forwarded. The record is
        // built inside the lambda, so each back end gets its own.
        if (code == 200) Orbisk.Logger.LogInfo($"Ignore response from {serviceName} because it was successful (code 200)");
        else Each(backEnd => backEnd.SendServiceResponse(new ServiceResponseData(serviceName, requestName, code, message)));
    }
}
