/*
 * Runs a cycle that Start opens and EndRun closes, each raising its event. TimedRun checks every
 * second whether a batch is due; TakeBatch asks the storage for records, which come back through
 * OnStoredModificationsGot and go out in SendModificationsAsync. An empty log closes the cycle,
 * and a later Start opens the next. _isSyncing marks the cycle and _isBatchUnderWay the single
 * batch, so that no two batches overlap.
 */
using static Spindrift.Framework.ModificationsSyncConstants;

namespace Spindrift.Framework;

/// <summary>
/// Keeps the server and this device in sync. This part sends the log in batches, repeating each until it is confirmed; the server
/// recognises repeated records by their ids. The other part fetches.
/// </summary>
public sealed partial class ModificationsSyncController : IModificationsSyncController
{
    public const string SYNC_PARAMETER_NAME = "sync", SYNC_BATCH_SIZE = "batchSize", TIMED_SYNC_INTERVAL = "timedInterval";
    public const string INTERVAL_SYNC_MODE = "disableInterval", SYNC_DISABLED_MODE = "sync_disabled";
    public const int DEFAULT_BATCH_SIZE = -1;

    readonly string _deviceID = DeviceIDHelper.Get();
    readonly ModificationsSyncServerApi? _serverApi = BaseServerApiManager.Find<ModificationsSyncServerApi>();
    readonly FileModificationsStorage _storage;
    Routine? _timedRun;
    /// <summary>
    /// Negative infinity makes the first batch due at once, whatever the interval.
    /// </summary>
    double _lastSend = double.NegativeInfinity;
    bool _isSyncing, _isBatchUnderWay, _isSlowedDown;
    int? _toast;

    public ModificationsSyncController() => _storage = new FileModificationsStorage(
        _deviceID,
        [new UnknownModificationCompactificator(), new IsStringModificationCompactificator(), new SumValuesModificationCompactificator()],
        OnStoredModificationsGot, deleteCallback: null);

    public event Action? ModificationsSyncStarted;

    public event Action<bool>? ModificationsSyncCompleted;

    public bool IsReadyToSink
    {
        get;
        set
        {
            // Start checks the new value itself. Setting false does not end a run, but TimedRun
            // takes no batch until it is true again.
            field = value;
            Start();
        }
    }

    /// <summary>The log: all changes that the server has not confirmed yet.</summary>
    public IReadOnlyList<ModificationInfo> Unsent => _storage.Records;

    static IGameParameters? Parameters => D.I<IGameParameters>();

    /// <summary>
    /// Without registered parameters the network counts as enabled; with parameters that are still
    /// loading it does not.
    /// </summary>
    static bool IsNetworkEnabledInConfig => !CustomBuildSettings.Instance.offlineBuild
        && (Parameters is not { } parameters || parameters.IsLoaded && parameters.GetBool("network", "enableSync", true));

    /// <summary>Seconds between two batches. Both settings are always read, so that neither is reported as unused.</summary>
    float Interval
    {
        get
        {
            var slow = Seconds(INTERVAL_SYNC_MODE, TIMED_DISABLED_SYNC_INTERVAL);
            // The bare name is this class's settings key, which hides the imported constant; the
            // qualified one is the default in seconds.
            return _isSlowedDown ? slow : Seconds(TIMED_SYNC_INTERVAL, ModificationsSyncConstants.TIMED_SYNC_INTERVAL);
        }
    }

    public void Start()
    {
        if (_isSyncing || !IsReadyToSink || _serverApi is null || !IsNetworkEnabledInConfig) return;
        _isSyncing = true;
        _timedRun = CoroutineRunner.ImmortalInstance?.Run(TimedRun());
        Events.Tell(ModificationsSyncStarted);
    }

    public void Stop() => EndRun(isSuccess: false);

    public void SendToServer()
    {
        // Start does nothing before the game is ready, so here the log is only flushed.
        if (!IsReadyToSink) _storage.FlushModifications();
        Start();
    }

    public void SendNow()
    {
        Start();
        // Skips the interval, but neither overlaps a batch nor overrides the server's wish for a
        // slower pace.
        if (_isSyncing && !_isBatchUnderWay && !_isSlowedDown) TakeBatch();
    }

    public void StoreModification(UDModification modification, bool sync) => _storage.StoreModification(modification, sync);

    public void DeleteStoredModifications() => _storage.DeleteAllModificationsFromStorage();

    public void ShowSyncWarning(string? overrideMessage)
    {
        // The toast has no time limit, so the previous one must be stopped before its id is
        // overwritten.
        StopSyncWarning();
        var message = string.IsNullOrEmpty(overrideMessage) ? Localization.Get("sync_stand_by") : overrideMessage;
        _toast = Toast.Log(message, Toast.LogLevel.Warning, float.PositiveInfinity);
    }

    public void StopSyncWarning()
    {
        if (_toast is { } shown) Toast.StopLog(shown);
        _toast = null;
    }

    static float Seconds(string key, float otherwise) => Parameters?.GetFloat(SYNC_PARAMETER_NAME, key, otherwise) ?? otherwise;

    static string ListOf(IEnumerable<JSONClass> items) => $"[{string.Join(',', items.Select(StrictJson.Write))}]";

    IEnumerator TimedRun()
    {
        // Checked every second, since an answer or new parameters may change the interval.
        var second = Wait.RealSeconds(1);
        // Puts the first batch into a later frame, after Start has stored the routine and
        // announced the run. An empty log could otherwise end the run before either.
        yield return null;
        while (true)
        {
            if (IsReadyToSink && !_isBatchUnderWay && Time.Real - _lastSend >= Interval) TakeBatch();
            yield return second;
        }
    }

    void TakeBatch()
    {
        _lastSend = Time.Real;
        if (!IsNetworkEnabledInConfig)
        {
            EndRun(isSuccess: true);
            return;
        }
        // Set before the storage is asked, since an empty result clears it again, possibly within
        // the call.
        _isBatchUnderWay = true;
        _storage.GetStoredModifications(Parameters?.GetInt(SYNC_PARAMETER_NAME, SYNC_BATCH_SIZE, DEFAULT_BATCH_SIZE) ?? DEFAULT_BATCH_SIZE);
    }

    void OnStoredModificationsGot(ModificationInfo[] records)
    {
        _isBatchUnderWay = records.Length > 0;
        if (!_isBatchUnderWay) EndRun(isSuccess: true);
        else if (!Game.Current.IsQuitting) CoroutineRunner.ImmortalInstance?.Run(SendModificationsAsync(records));
    }

    IEnumerator SendModificationsAsync(ModificationInfo[] records)
    {
        var now = TimeUtils.GetUnixTimeStamp();
        var request = _serverApi!.SendModificationsToServerAsync(ListOf(records.Select(record =>
        {
            var json = record.ToJson(_deviceID);
            // Keeps times out of the future if the clock was set back: a record of 1000 is sent as
            // 900 when it is now 900.
            json[KEY_APPLY_TIME] = new JSONData(Math.Min(record.apply_time, now));
            return json;
        })));
        // A game that ends still gets the answer, but no frame after it.
        request.SetOkCallback(answer =>
        {
            if (Game.Current.IsQuitting && OnSendRequestSuccess(answer, records.Length)) Forget(records);
        });
        yield return request;
        if (!request.HasError && OnSendRequestSuccess(request.Response, records.Length))
        {
            // Keep confirmed records until a running fetch ends: its answer may have been made before they arrived.
            while (_isFetching) yield return null;
            Forget(records);
        }
        // Also reached after a failure. The records are then still in the log and go out again
        // with a later batch.
        _isBatchUnderWay = false;
    }

    void Forget(ModificationInfo[] records) => _storage.DeleteModificationsFromStorage([.. records.Select(static record => record.id)]);

    bool OnSendRequestSuccess(JSONNode? answer, int sent)
    {
        if (answer is not JSONClass) return false;
        // Read from each JSON object, even if the count below does not match; an answer without
        // the member restores the normal pace.
        _isSlowedDown = answer.Member(SYNC_DISABLED_MODE)?.AsBool ?? false;
        // Confirms all or nothing: for 50 records sent, only 50 will do. With 49, or no count at
        // all, the whole batch stays in the log.
        return answer.GetInt("received", -1) == sent;
    }

    /// <summary>
    /// Ends the timed checks only. A batch already being sent continues, and its records are still
    /// deleted once confirmed.
    /// </summary>
    void EndRun(bool isSuccess)
    {
        // Ensures one completion for each start. The flag is cleared before the event, so a
        // listener may call Start again.
        if (!_isSyncing) return;
        _isSyncing = false;
        _timedRun?.Stop();
        Events.Tell(ModificationsSyncCompleted, isSuccess);
    }
}
