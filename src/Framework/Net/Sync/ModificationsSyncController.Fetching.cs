/*
 * Asks the server for changes, naming the ids already received, and hands the outcome to one of
 * two callbacks. Once a request is made, answers and errors both end in EndFetch, which waits
 * until changes may be applied and lets ServerNews.Read combine the answer with the log.
 * _isFetching is held from the request until then: it admits one fetch at a time and makes
 * SendModificationsAsync keep its confirmed records.
 */
using System.Globalization;
using static Spindrift.Framework.ModificationsSyncConstants;

namespace Spindrift.Framework;

// Fetches what the player's other devices have changed since the last time.
public sealed partial class ModificationsSyncController
{
    bool _isFetching;

    public void GetFromServer(Action<List<UDModification>?, Dictionary<string, int>?> success, Action failure, bool fullReload)
    {
        // A call during a running fetch is dropped, and neither of its callbacks is called.
        if (_isFetching) return;
        if (_serverApi is null || !IsNetworkEnabledInConfig)
        {
            failure();
            return;
        }
        _isFetching = true;
        DebugConsole.Log("Geting modifications from server");
        try
        {
            _serverApi.GetModificationsFromServer(ReceivedIDs(), fullReload, End, Fail);
        }
        catch (Exception e)
        {
            Fail(new ServerApiError(e.GetType().Name, e.Message));
        }

        void Fail(ServerApiError error)
        {
            DebugConsole.LogConsoleOnly("Failed to get modifications from server " + error, LogLevel.Error);
            End(null);
        }

        // Errors take this way too, as a null answer, because EndFetch is where _isFetching is
        // cleared.
        void End(JSONNode? answer) => CoroutineRunner.ImmortalInstance?.Run(EndFetch(answer, fullReload, success, failure));
    }

    public void UpdateMaxAppliedIDs(Dictionary<string, int> maxIDs) => _storage.SetLatestAppliedIDs(maxIDs);

    public void ResetOthersMaxIDs() =>
        UpdateMaxAppliedIDs(_storage.GetLastestAppliedIDs().Keys.ToDictionary(static id => id, static _ => 0));

    string ReceivedIDs() => ListOf(_storage.GetLastestAppliedIDs().Select(static known => new JSONClass
    {
        [KEY_DEVICE_ID] = known.Key,
        [KEY_LAST_MODIFICATION] = known.Value.ToString(CultureInfo.InvariantCulture),
    }));

    IEnumerator EndFetch(JSONNode? answer, bool fullReload, Action<List<UDModification>?, Dictionary<string, int>?> success, Action failure)
    {
        // A missing allowance or player does not hold up the answer; only one that exists and says
        // no does.
        var allowance = D.I<IServerSyncAllowanceContainer>();
        var player = D.I<AbstractGEManager>()?.getUserDataManager();
        while (allowance is { IsServerSyncAllowed: false } || player is { IsLoaded: false }) yield return null;

        // From here on everything happens in one frame, so the log cannot change any more.
        _isFetching = false;
        if (answer is not null && DebugConsole.enableLogs) DebugConsole.Log($"Trying to apply received modifications: \n\n{answer}");
        // Read returns null for an unusable answer, which counts as a failure. Success with null
        // modifications means that there is nothing to apply.
        var news = answer is null ? null : ServerNews.Read(answer, fullReload, _deviceID, _storage);
        if (news is null) failure();
        else success(news.Modifications, news.MaxIDs);
    }
}
