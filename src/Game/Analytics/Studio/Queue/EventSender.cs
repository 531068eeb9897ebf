using JsonUtility = Spindrift.PublisherSdk.JsonUtility;

namespace Spindrift.Analytics;

/// <summary>
/// Posts stored events to the studio's collector in batches, and deletes a batch once the answer is "ok". Uses real time, which changes of
/// the clock do not affect.
/// </summary>
public sealed class EventSender : NetworkRequest.NetworkRequestResiver
{
    public const int DEFAULT_TIMEOUT_BETWEEN_SENDS = 60, DEFAULT_EVENTS_IN_PACKET = 500;

    /// <summary>Seconds after a failure during which nothing is sent, not even urgent events.</summary>
    public const float PAUSE_AFTER_FAILED_SEND = 10;

    readonly string _baseUrl, _deviceID = DeviceIDHelper.Get(), _version = ApplicationHelper.Version;
    readonly BaseEventStorage _storage;
    double _lastTimeSent = double.NegativeInfinity, _pausedUntil;
    int[] _sendingEventIds = [];

    public EventSender(
        string url, BaseEventStorage storage, int timeout = DEFAULT_TIMEOUT_BETWEEN_SENDS, int packet_size = DEFAULT_EVENTS_IN_PACKET)
    {
        (_baseUrl, _storage, TimeoutBetweenSends, EventsInPacket) = (url, storage, timeout, packet_size);
        storage.EventCountChanged += CheckSending;
        CoroutineRunner.ImmortalInstance?.Run(TimedCheckSend());
    }

    /// <summary>Raised when a batch was accepted and deleted.</summary>
    public event Action? OnSomeEventsSent;

    /// <summary>Seconds between the starts of two batches.</summary>
    public int TimeoutBetweenSends { get; set; }

    public int EventsInPacket { get; set; }

    /// <summary>Whether to send events as soon as they are stored.</summary>
    public bool ImmediateSend { get; set; }

    public bool IsSending { get; private set; }

    public void onSuccessRequest(NetworkRequest request, string? answer)
    {
        if (answer == "ok")
        {
            OnWorker(() => _storage.DeleteEvents(_sendingEventIds), () => OnSent(isAccepted: true));
            return;
        }
        if (StrictJson.ReadObject(answer ?? "") is { } json && json.ContainsKey("error"))
            DebugConsole.Log("Error sending events to server API: " + json["error"].ToString());
        OnSent(isAccepted: false);
    }

    public void onFailureRequest(NetworkRequest request, NetworkResponse response) => OnSent(isAccepted: false);

    IEnumerator TimedCheckSend()
    {
        var second = Wait.RealSeconds(1);
        while (true)
        {
            CheckSending(force: false);
            yield return second;
        }
    }

    void CheckSending(bool force)
    {
        if (IsSending || Time.Real < _pausedUntil || CustomBuildSettings.Instance.offlineBuild || Game.Current.IsQuitting) return;
        if ((force || ImmediateSend || Time.Real - _lastTimeSent > TimeoutBetweenSends) && _storage.StoredEventsCount > 0) Send();
    }

    void Send()
    {
        (IsSending, _lastTimeSent) = (true, Time.Real);
        var (amount, body) = (EventsInPacket, "");
        OnWorker(
            () => body = BodyOf(_storage.GetEvents(amount)),
            () => NetworkRequestManager.getInstance().getNetworkRequestInstance()
                .send(_baseUrl, new() { ["_method"] = "POST", ["data"] = body }, this));
    }

    /// <summary>Builds the request. Damaged events are left out, and deleted along with the others.</summary>
    string BodyOf(StoredEvent[] batch)
    {
        _sendingEventIds = Array.ConvertAll(batch, static stored => stored.id);
        var entries = batch.Where(static stored => stored.Validate()).Select(static stored =>
            $"{{\"name\":{Quoted(stored.name)},\"timestamp\":{Quoted(stored.datetime)},\"args\":{stored.argsJson}}}");
        return $"{{ \"device_id\":{Quoted(_deviceID)},\"version\":{Quoted(_version)},\"events\":[{string.Join(',', entries)}]}}";

        static string Quoted(string text) => JsonUtility.Serialize(text);
    }

    /// <summary>Runs work on a worker thread. If it throws, the batch counts as failed.</summary>
    void OnWorker(Action work, Action done) => Game.Current.MainThread.Work(
        () =>
        {
            try
            {
                work();
                return null;
            }
            catch (Exception e)
            {
                return e;
            }
        },
        fault =>
        {
            if (fault is null) done();
            else
            {
                Log.Exception(fault);
                OnSent(isAccepted: false);
            }
        });

    void OnSent(bool isAccepted)
    {
        IsSending = false;
        if (isAccepted) Events.Tell(OnSomeEventsSent);
        else _pausedUntil = Time.Real + PAUSE_AFTER_FAILED_SEND;
        CheckSending(force: false);
    }
}
