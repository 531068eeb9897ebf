namespace Spindrift.Dormant;

/// <summary>Posts the forms of a request queue one at a time. The next request starts before the previous receiver is called.</summary>
public sealed class NetworkRequestService : IService
{
    public event Action? IdleEventHandler;

    public bool IsBusy { get; private set; }

    public void ProccessRequest(IRequest request)
    {
        IsBusy = true;
        if (request is not AbstractNetworkRequestAdapter adapter)
        {
            Log.Error("_request is not NetworkRequestAdapter!");
            Rest();
            return;
        }
        NetworkRequestManager.getInstance().getNetworkRequestInstance().send(adapter.url, adapter.postParams, new NetworkRequestDelegate(
            answer =>
            {
                Rest();
                adapter.receiver.onSuccessRequest(adapter, answer);
            },
            response =>
            {
                Rest();
                adapter.receiver.onFailureRequest(adapter, response);
            }));
    }

    void Rest()
    {
        IsBusy = false;
        Events.Tell(IdleEventHandler);
    }
}
