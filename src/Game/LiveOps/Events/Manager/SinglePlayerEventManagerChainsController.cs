/*
 * Plays a list of events in an endless loop, one at a time, and keeps its place in the player's
 * prefs so that a restart resumes there. Init restores the stored step or sets up the first one.
 * TryActivateEvents starts that step's event when no pause is running and the player's level is
 * high enough. When the event ends, OnEventDeactivated stores the following step with the end of
 * its pause, and Rest runs the timer, whose timeout calls TryActivateEvents again.
 */
namespace Spindrift.LiveOps;

/// <summary>Runs the calendar's chain of events one after the other, with a pause before each, and then starts again.</summary>
public sealed class SinglePlayerEventManagerChainsController : SinglePlayerManagerExtension
{
    public const string CHAIN_SETTINGS_KEY = "SPEventsChainSettings";

    const string Cooldown = "cooldown";

    /// <summary>Creates the event for each step.</summary>
    public required Func<BaseSinglePlayerEvent> template;

    readonly NotScriptletTimer chainCooldownTimer = new();

    /// <summary>The stored current or next step.</summary>
    JSONClass chainSettings = [];

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    public override void Init(
        SinglePlayerEventManager manager, SinglePlayerEventsCalendar calendar, Action<BaseSinglePlayerEvent, DateTime> activation)
    {
        base.Init(manager, calendar, activation);
        if (calendar.ChainInfos.Count == 0) return;

        foreach (var step in calendar.ChainInfos)
        {
            if (manager.GetEventByName(step.name) is not { } made)
            {
                Object.Add(new SceneObject(step.name) { (made = template()) });
                manager.AddEvent(made);
            }
            made.OnDeactivate -= OnEventDeactivated;        // a name may occur in the chain twice
            made.OnDeactivate += OnEventDeactivated;
        }

        chainSettings = StrictJson.ReadObject(Prefs.Get(CHAIN_SETTINGS_KEY, "{}") ?? "{}") ?? [];
        // A missing or unknown name, as on a first start, begins the chain at index 0.
        if (manager.GetEventByName(chainSettings.TextAt("name") ?? "") is null) SetUp(0);
        chainCooldownTimer.TimeOutEvent += _ => TryActivateEvents();
        if (chainSettings.ContainsKey(Cooldown)) Rest();
    }

    public override void TryActivateEvents()
    {
        if (chainCooldownTimer.IsActive) return;
        if (manager.GetEventByName(chainSettings.TextAt("name") ?? "") is not { IsActive: false } due) return;
        var duration = chainSettings.GetInt("duration", -1);
        if (duration <= 0 || Resolver.Need<ILevelManager>().GetUserLevel() < chainSettings.GetInt("level", -1)) return;

        activation(due, DateTimeProvider.Now.AddSeconds(duration));
        // If activation left the event inactive, the step and its cooldown stay stored and a later
        // call tries again.
        if (!due.IsActive) return;
        chainSettings.Remove(Cooldown);
        Save();
        due.TryShowProgress();
    }

    /// <summary>Stores the next step together with the end of this one. Otherwise a crash could let it be played and paid again.</summary>
    void OnEventDeactivated(BaseSinglePlayerEvent ended)
    {
        if (chainSettings.TextAt("name") != ended.Name || calendar.ChainInfos.Count == 0) return;
        // The index wraps round: with 3 steps, index 2 gives 3 % 3 = 0. Max turns a negative
        // stored index, or an overflow of the sum, into 0, which keeps the list access in range.
        var step = SetUp(Math.Max(0, chainSettings.GetInt("index", 0) + 1) % calendar.ChainInfos.Count);
        chainSettings[Cooldown].AsDateTime = DateTimeProvider.Now.AddSeconds(step.cooldown);
        Save();
        Rest();
    }

    /// <summary>
    /// Copies the step into chainSettings without saving it. Duration and level are later read from
    /// this copy, so a calendar change does not alter a step already stored, whereas Rest takes the
    /// cooldown from the calendar.
    /// </summary>
    ChainInfo SetUp(int index)
    {
        var step = calendar.ChainInfos[index];
        (chainSettings["index"], chainSettings["name"]) = ($"{index}", step.name);
        (chainSettings["duration"], chainSettings["level"]) = (Text(step.duration), Text(step.level));
        return step;

        static string Text(int number) => number.ToString(StringTools.culture);
    }

    void Rest()
    {
        var stored = chainSettings[Cooldown].AsDateTime;
        var due = calendar.ChainInfos.ElementAtOrDefault(chainSettings.GetInt("index", 0)) is { } step
            ? StoredTime.End(stored, TimeSpan.FromSeconds(Math.Max(0, step.cooldown)))
            : stored;
        if (due != stored)
        {
            chainSettings[Cooldown].AsDateTime = due;
            Save();
        }
        var seconds = (due - DateTimeProvider.Now).TotalSeconds;
        // If the pause is already over, the timer stays off and does not hold back the next
        // TryActivateEvents.
        if (seconds > 0) chainCooldownTimer.BeginCount((float)seconds);
    }

    void Save() => Prefs.Set(CHAIN_SETTINGS_KEY, StrictJson.Write(chainSettings));
}
