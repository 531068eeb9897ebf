/*
 * Stands between the tracker and the attribution service and decides which events get through.
 * SendEvent queues events until the game parameters are loaded; OnParametersChanged then rebuilds
 * the filter and releases the queue through SendFiltered. That method asks DoNotTrack and sends
 * what passes to both the publisher's logger and the attribution service. The filter is read when
 * an event leaves the queue, not when it is added.
 */
using Spindrift.PublisherSdk;

namespace Spindrift.Analytics;

public interface IAppsFlyerProxy
{
    void SendEvent(string eventName, Dictionary<string, string>? properties = null);
}

/// <summary>
/// Sends only the events listed in the parameters, or all if none are listed. Events are queued while the parameters load.
/// </summary>
public sealed class AppsFlyerFilterProxy : IAppsFlyerProxy
{
    public const string ServiceName = "AppsFlyer";

    const string APPSFLYER_KEY = "appsflyer", TRACK_ONLY_KEY = "trackOnly", TRACK_ONLY_NAME_KEY = "n", TRACK_ONLY_PARAMETERS_KEY = "p";

    /// <summary>For each event name, sets of required values. An event must match one of them, unless there are none.</summary>
    readonly Dictionary<string, List<Dictionary<string, string>>> _trackOnly = [];

    readonly WaitingLine<DelayedTrackEvent> _delayedEvents = new();
    readonly GameParameters _gameParameters;

    public AppsFlyerFilterProxy(GameParameters gameParameters)
    {
        _gameParameters = gameParameters;
        gameParameters.OnChanged += OnParametersChanged;
        // Parameters that are already loaded may not change again, so the filter is built at once.
        if (gameParameters.IsLoaded) OnParametersChanged();
    }

    public void SendEvent(string eventName, Dictionary<string, string>? properties = null)
    {
        var sent = new DelayedTrackEvent(eventName, properties ?? []);
        // While older events wait, a new one goes behind them to keep the order.
        if (_delayedEvents.IsEmpty) SendFiltered(sent);
        else _delayedEvents.Add(sent);
    }

    void OnParametersChanged()
    {
        // The handler runs on each change, so old rules must go first or they would pile up.
        _trackOnly.Clear();
        foreach (var entry in _gameParameters.Data[APPSFLYER_KEY][TRACK_ONLY_KEY].Items())
        {
            // Entries without a name are skipped. If none remain, the filter is empty and lets
            // everything pass.
            if (entry.GetString(TRACK_ONLY_NAME_KEY, "") is not { Length: > 0 } name) continue;
            // The name is registered even without required values, so such an event passes with
            // any values. Entries with the same name share one list of alternatives.
            if (!_trackOnly.TryGetValue(name, out var sets)) _trackOnly[name] = sets = [];
            var asked = entry[TRACK_ONLY_PARAMETERS_KEY];
            if (asked.GetKeys().Any()) sets.Add(asked.GetKeys().ToDictionary(static key => key, key => asked.GetString(key, "")));
        }
        _delayedEvents.Release(SendFiltered);
    }

    void SendFiltered(DelayedTrackEvent sent)
    {
        if (!_gameParameters.IsLoaded) _delayedEvents.Add(sent);
        else if (!DoNotTrack(sent.eventName, sent.paramObjects))
        {
            Orbisk.Logger.LogEvent(ServiceName, sent.eventName, sent.paramObjects);
            Resolver.Find<IAttribution>()?.SendEvent(sent.eventName, sent.paramObjects);
        }
    }

    bool DoNotTrack(string name, Dictionary<string, string> values)
    {
        if (_trackOnly.Count == 0) return false;
        if (!_trackOnly.TryGetValue(name, out var sets)) return true;
        // All values of one set must match, but one matching set is enough. With the sets {level:
        // 5} and {level: 9}, level 9 is sent and level 6 is not. A key the event lacks reads as
        // null and doesn't match.
        return sets.Count > 0 && !sets.Exists(set => set.All(asked => values.GetValueOrDefault(asked.Key) == asked.Value));
    }
}
