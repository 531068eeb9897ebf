/*
 * Bundles an address, form fields and a receiver, so that a queue can hold a form until
 * NetworkRequestService posts it. The service passes the same adapter back with the outcome, so
 * one receiver can serve several requests and tell them apart.
 */
namespace Spindrift.Dormant;

/// <summary>A form in a request queue, to be sent by the <see cref="NetworkRequestService"/>.</summary>
public abstract class AbstractNetworkRequestAdapter(
    string url, Dictionary<string, string>? postParams, NetworkRequestAdapterReceiver receiver)
    : BaseRequest
{
    public readonly string url = url;
    public readonly Dictionary<string, string>? postParams = postParams;
    public readonly NetworkRequestAdapterReceiver receiver = receiver;
}

public sealed class NetworkRequestAdapter(
    string url, Dictionary<string, string>? postParams, NetworkRequestAdapterReceiver receiver, int levelId)
    : AbstractNetworkRequestAdapter(url, postParams, receiver)
{
    /// <summary>
    /// Not sent by the service, which posts only url and postParams; it is there for a receiver
    /// that casts the adapter back.
    /// </summary>
    public readonly int levelId = levelId;
}

public interface NetworkRequestAdapterReceiver
{
    void onSuccessRequest(AbstractNetworkRequestAdapter requestAdapter, string? answer);

    void onFailureRequest(AbstractNetworkRequestAdapter requestAdapter, NetworkResponse error);
}
