/*
 * Offers the older rating request as a scenario step. Wake registers the step, subscribes it to
 * quest events and reads the minimum level from the server block. CheckCondition then weighs the
 * settings, the player's level, the saved time and PassedQuests, and Execute saves the request
 * before it opens RatingPopup. The answers live in the shared RateUsUserData, which
 * RateUsPopupScenario uses too, so a rating given there also counts here.
 */
using static Spindrift.Core.CommonEventsAndConstants.EventTypes;

namespace Spindrift.Engagement;

/// <summary>The older step that asks for a rating, by the player's level and the quests finished since the last request.</summary>
public sealed class RatePopupScenarioItem : AbstractScenarioItem, IGameEventObserver, ISceneComponent
{
    /// <summary>
    /// The values are keys of saved or server data, so changing one, even its spelling, loses what
    /// is stored under it. REMOTE_CONDITION is read as a level here but as a number of runs in
    /// RateUsSettings.
    /// </summary>
    public const string RATE_SERVER_SETTINGS = "RateSettings", RATE_USER_SETTINGS = "RateUsersPrefs",
        QUESTS_FROM_LAST_SHOW_PREFS_KEY = "RateQuestsPassedFromLastShow", LAST_RATED_STARS_PREFS_KEY = "RateLastStars",
        LAST_RATE_POPUPS_TIME_PREFS_KEY = "RateLastRatePopupShowTime", RATE_WAS_SHOWN_AT_LEVEL_PREFS_KEY = "RateWasShownAtLevel",
        SHOWED_COUNT_PREFS_KEY = "RateShoWCount", NEVER_ASK_PREFS_KEY = "RateNeverAsk", ALWAYS_GO_TOSTORE_KEY = "AlwaysGoToStore",
        REMOTE_CONDITION = "RemoteCondition";

    public const int SHOW_NEVER_ASK_FROM = 5;

    const int DaysWithoutRating = 2, DaysAfterLowRating = 7;

    RateUsSettings _settings = null!;
    bool _isTimeUnreadable;

    public string RatingPopupName { get; set; } = nameof(RatingPopup);

    public int MinLevel { get; set; }

    /// <summary>The number of quests finished since the last request.</summary>
    public int PassedQuests { get => (int)Record[QUESTS_FROM_LAST_SHOW_PREFS_KEY]; set => Record[QUESTS_FROM_LAST_SHOW_PREFS_KEY] = value; }

    public override bool IsRemovable => true;

    static RateUsUserData Record => RateUsUserData.Current;

    static int Level => Resolver.Need<AbstractGEManager>().getLevelManager().GetUserLevel();

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        if (gameEventArgs.GetArg(CommonEventsAndConstants.Args.QUEST_STATE) is QuestState.Abandoned) PassedQuests++;
    }

    /// <summary>Whether to ask now. Also true if the saved time cannot be read; the step then runs without asking and is removed.</summary>
    public override bool CheckCondition()
    {
        if (_isTimeUnreadable) return true;
        if (!_settings.Enabled || !Record.MayBeAsked || Level < MinLevel) return false;
        // With no saved time there has been no request yet, so the quest count is not checked.
        if (Record.Text(LAST_RATE_POPUPS_TIME_PREFS_KEY) is not { Length: > 0 } text) return true;
        if (!DateTime.TryParse(text, StringTools.culture, out var shown)) return _isTimeUnreadable = true;
        // TotalDays keeps fractions: without a rating, 47 hours are 1.96 days and too few, 48 are
        // enough. The quest limit is exclusive, so at level 100 a count of 5 fails and 6 passes.
        return (DateTimeProvider.Now - shown).TotalDays >= (Record.LastStars <= 0 ? DaysWithoutRating : DaysAfterLowRating)
            && PassedQuests > Level switch { <= 90 => 8, <= 165 => 5, _ => 3 };
    }

    public override void Execute()
    {
        if (_isTimeUnreadable)
        {
            FinishExecute();
            return;
        }
        // Saved before the popup opens, because RatingPopup compares the raised ShowCount with
        // SHOW_NEVER_ASK_FROM: the fifth request already offers the refusal.
        Record.Set(LAST_RATE_POPUPS_TIME_PREFS_KEY, DateTimeProvider.Now.ToString(StringTools.culture));
        (PassedQuests, Record[RATE_WAS_SHOWN_AT_LEVEL_PREFS_KEY], Record.ShowCount) = (0, Level, Record.ShowCount + 1);
        Resolver.Need<IPopupManager>().OpenPopup(RatingPopupName, popup => popup.ObjectiveInit(_settings, Record), _ => FinishExecute());
    }

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(RatePopupScenarioItem), this);
        Resolver.Need<IGameEventObserverble>().Subscribe(this, QUEST_STATE_EVENT);
        var block = RateUsSettings.Block;
        (_settings, MinLevel) = (new(block), block.GetInt(REMOTE_CONDITION, -1));
        // An empty block leaves the text saved earlier in place.
        if (block.Count > 0) Resolver.Need<PersistentPrefsManager>().Set(RATE_SERVER_SETTINGS, block.ToString());
    }

    protected override void Destroyed() => Resolver.Find<IGameEventObserverble>()?.Unsubscribe(this, QUEST_STATE_EVENT);
}
