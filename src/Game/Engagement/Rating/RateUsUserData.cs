using static Spindrift.Engagement.RatePopupScenarioItem;

namespace Spindrift.Engagement;

/// <summary>The player's answers to requests for a rating, saved with the player's data. All values are stored as text.</summary>
public sealed class RateUsUserData() : PersistentJsonData(Resolver.Need<PersistentPrefsManager>(), RATE_USER_SETTINGS)
{
    public const string LAST_SHOW_UNIX_KEY = "RateLastShowUnix";

    /// <summary>The shared instance of the game, loaded when first used.</summary>
    public static RateUsUserData Current => Game.Shared<RateUsUserData>();

    /// <summary>The last rating in stars; 0 if the player has never rated.</summary>
    public int LastStars { get => (int)this[LAST_RATED_STARS_PREFS_KEY]; set => this[LAST_RATED_STARS_PREFS_KEY] = value; }

    public int ShowCount { get => (int)this[SHOWED_COUNT_PREFS_KEY]; set => this[SHOWED_COUNT_PREFS_KEY] = value; }

    public bool NeverAsk { get => this[NEVER_ASK_PREFS_KEY] > 0; set => this[NEVER_ASK_PREFS_KEY] = value ? 1 : 0; }

    /// <summary>The time of the last request in Unix seconds of the game's clock; 0 if there was none.</summary>
    public long LastShowUnix { get => this[LAST_SHOW_UNIX_KEY]; set => this[LAST_SHOW_UNIX_KEY] = value; }

    /// <summary>Whether the player may be asked again: no permanent refusal and no good rating yet.</summary>
    public bool MayBeAsked => !NeverAsk && LastStars < RateUsSettings.GOOD_RATING;

    internal long this[string key]
    {
        get => long.TryParse(Text(key), StringTools.culture, out var number) ? number : 0;
        set => Set(key, value.ToString(StringTools.culture));
    }

    internal string Text(string key) => ValueOf<string>(key) ?? "";
}
