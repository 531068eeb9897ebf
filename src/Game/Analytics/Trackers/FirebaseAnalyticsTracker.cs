/*
 * Translates game events into Firebase events. Initialize checks for a version change and starts
 * Bind, which waits for the game's resources, attaches the gold watch and opens the tracker; until
 * then Track queues events. After that, Track passes them to Translate if the parameters enable
 * the tracker, and most reports go through LogWithGold, which adds the balance. Changes of the
 * balance bypass Track: the nested Gold watch reports them itself.
 */
using Spindrift.Engagement;
using static Spindrift.Core.CommonEventsAndConstants.Args;
using static Spindrift.Core.CommonEventsAndConstants.EventTypes;
using OpenPopup = Spindrift.Framework.PopupManager.Events.OpenPopup;

namespace Spindrift.Analytics;

/// <summary>Reports levels, links, some popups, quests and the gold balance, unless the parameters disable it.</summary>
public sealed class FirebaseAnalyticsTracker : BaseAnalyticsTracker
{
    public const string LAST_VERSION_KEY = "firebase_last_version";

    const string FIREBASE_ANALYTICS_KEY = "FirebaseAnalytics", ENABLED = "enabled";
    const string Prefix = "FirebaseAnalyticsTracker: ";
    const int START_TUTORIAL_LEVEL = 1;

    public string goldResourceName = "";

    /// <summary>
    /// Holds events that arrive before Bind has finished, so that their reports can include the
    /// gold balance.
    /// </summary>
    readonly WaitingLine<DelayedTrackEvent> _delayedEvents = new();
    /// <summary>
    /// Stays null until Bind has run, and afterwards too if the resource doesn't exist.
    /// </summary>
    Gold? _gold;
    bool _isInitialized;

    public override Analytics TypeAnalytics => Analytics.Firebase;

    static FirebaseProvider Firebase => FirebaseProvider.Instance;

    /// <summary>
    /// Off unless the parameters turn it on. It is read at each use, so a change takes effect
    /// without a restart.
    /// </summary>
    bool IsEnabled => gameParameters.GetBool(FIREBASE_ANALYTICS_KEY, ENABLED, false);

    /// <summary>
    /// Popups are accepted here by event name alone; Translate later drops those for which SuffixOf
    /// has no entry.
    /// </summary>
    public override bool Takes(string eventName) => IsAdditionalInterestingEvent(eventName) || eventName
        is WinScenarioEvents.Win.name or StartScenarioEvents.StartLvl.name or DeepLinkManager.DEEP_LINK_USED_EVENT_NAME or OpenPopup.name
            or QUEST_STATE_EVENT;

    public override void Initialize()
    {
        base.Initialize();
        CheckVersion();
        Run(Bind());
    }

    public override void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue)
    {
        // The arguments are copied because the caller may reuse or change its dictionary before
        // the queue is released. IsEnabled is not checked until then.
        if (!_isInitialized) _delayedEvents.Add(new(eventName, new(paramObjects), optionalValue));
        else if (IsEnabled) Translate(eventName, paramObjects);
    }

    public override void TrackPurchase(Dictionary<string, string> parameters, bool validated) { }

    protected override IEnumerator DoTrackFG(string id)
    {
        yield return base.DoTrackFG(id);
        // IsEnabled reads the parameters, so asking before they are loaded could wrongly give the
        // default, false.
        yield return WaitForGameParameters();
        if (!IsEnabled) yield break;
        DebugConsole.Log(Prefix + "setting FG to " + id);
        Firebase.SetUserProperty("fg", id);
    }

    protected override IEnumerator StoreUserId(string? userId)
    {
        yield return base.StoreUserId(userId);
        if (string.IsNullOrEmpty(userId)) yield break;
        while (!Firebase.IsInited) yield return null;
        DebugConsole.Log(Prefix + "set user id to " + userId);
        Collector?.Collect(nameof(Analytics.Firebase), "SetUserId", new Dictionary<string, object> { ["user_id"] = userId });
    }

    static string? SuffixOf(string popupName) => popupName switch
    {
        "popups/Streak2/Streak2_Main" => "streak2",
        "popups/Tournaments/CollectTournament/TournamentMain" => "t_collect",
        "popups/Tournaments/ToffeeTournament/ToffeeMainNew" => "t_toffee",
        "popups/Tournaments/GlidingTournament/GlidingTournamentMain" => "t_attempt",
        _ => null,
    };

    static void CheckVersion()
    {
        var (last, now) = (Preferences.GetText(LAST_VERSION_KEY), ApplicationHelper.Version);
        // An empty stored value means no version was recorded yet; the current one is then saved
        // without an event.
        if (last == now) return;
        if (last != "")
        {
            if (!Version.TryParse(last, out var before) || !Version.TryParse(now, out var present)) return;
            // Versions are compared as numbers, not text: going from 1.9 to 1.10 is an update.
            // Going back to 1.9 sends nothing but is stored, so a later 1.10 is reported again.
            if (present > before) Firebase.LogEvent("version_update", new Dictionary<string, object> { ["version"] = now });
        }
        Preferences.Set(LAST_VERSION_KEY, now);
    }

    /// <summary>Finds the gold resource. If the game has none, a balance of 0 is reported.</summary>
    IEnumerator Bind()
    {
        while (Resolver.Find<AbstractGEManager>() is not { HasLoaded: true }) yield return null;
        // A name set on the tracker takes precedence over the game's own.
        var name = goldResourceName == "" ? GEM.Resources.GoldResourceName : goldResourceName;
        if (Resolver.Need<BaseResourcesController>().GetResourceByName(name) is { } gold) _gold = new Gold(this, gold);
        // This must come after the gold watch is set and before the release: the released events
        // go through Track again, which would put them back in the queue while the flag is false.
        _isInitialized = true;
        _delayedEvents.Release(delayed => Track(delayed.eventName, delayed.paramObjects, delayed.optionalValue));
    }

    void Translate(string eventName, Dictionary<string, string> values)
    {
        // The first matching branch handles the event, so a completed level is not sent again as
        // an additional event.
        if (CheckLevelCompletion(eventName, values, out var won))
        {
            LogWithGold("level_up", new() { ["level"] = won });
            LogWithGold("level_end", new() { ["level"] = won });
            // Both tutorial events depend on a win: tutorial_begin goes out when level 1 is
            // completed.
            if (won == START_TUTORIAL_LEVEL) Firebase.LogEvent("tutorial_begin");
            if (CheckTutorialCompletion(eventName, values)) Firebase.LogEvent("tutorial_complete");
        }
        else if (eventName == StartScenarioEvents.StartLvl.name)
        {
            // The title must be present or the lookup throws. The title "12" gives level_name "12"
            // and level 12; a title that isn't a number gives only level_name.
            var title = values[WinScenarioEvents.Win.Args.lvlTitle];
            Dictionary<string, object> start = new() { ["level_name"] = title };
            if (int.TryParse(title, out var level)) start["level"] = level;
            LogWithGold("level_start", start);
        }
        else if (eventName == DeepLinkManager.DEEP_LINK_USED_EVENT_NAME)
            LogWithGold("deeplink_used", new() { ["name"] = values[DeepLinkManager.DEEP_LINK_ARG] });
        else if (eventName == OpenPopup.name && SuffixOf(values[OpenPopup.Args.popupName]) is { } suffix)
            LogWithGold("popup_" + suffix, new() { ["name"] = values[OpenPopup.Args.popupName] });
        else if (IsAdditionalInterestingEvent(eventName)) Firebase.LogEvent(eventName);
        else if (eventName == QUEST_STATE_EVENT) TrackQuest(values[QUEST_NAME], values[QUEST_STATE]);
    }

    void TrackQuest(string quest, string state)
    {
        DebugConsole.Log($"{Prefix}quest event for {quest}");
        DebugConsole.Log($"{Prefix}quest event for {quest} state = {state}");
        var dialogues = Resolver.Need<IDialoguesModule>();
        // Only the abandoned state counts as passed here; other states end up in the console log
        // alone.
        if (state != dialogues.AbandonedStateString) return;
        // The day is set before quest_passed is logged, so that the event already falls under the
        // new day. A location of 0 or less leaves the property as it was.
        if (dialogues.GetQuestLocation(quest) is > 0 and var day)
        {
            DebugConsole.Log($"{Prefix}setting user day to {day}");
            Firebase.SetUserProperty("game_day", day.ToString(StringTools.culture));
        }
        DebugConsole.Log($"{Prefix}quest passed {quest}");
        LogWithGold("quest_passed", new() { ["quest_name"] = quest });
    }

    void LogWithGold(string name, Dictionary<string, object> parameters)
    {
        // Writes into the caller's dictionary, so callers pass a new one for each event.
        parameters["current_gold"] = _gold?.Value ?? 0;
        Firebase.LogEvent(name, parameters);
    }

    sealed class Gold(FirebaseAnalyticsTracker tracker, ResourceModel resource) : ResourceWatch(resource)
    {
        /// <summary>
        /// The amount keeps its sign: going from 500 to 450 gold sends spend_virtual_currency with
        /// a value of -50.
        /// </summary>
        protected override void OnValueChanged(long prevValue)
        {
            if (!tracker.IsEnabled) return;
            Firebase.LogEvent(
                Value > prevValue ? "earn_virtual_currency" : "spend_virtual_currency",
                new Dictionary<string, object> { ["virtual_currency_name"] = "gold", ["value"] = Value - prevValue });
        }
    }
}
