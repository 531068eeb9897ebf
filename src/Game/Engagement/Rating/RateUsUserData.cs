using static Spindrift.Engagement.RatePopupScenarioItem;

namespace Spindrift.Engagement;

/// <summary>What the player has answered so far. It travels with them, and every value is stored as a text.</summary>
public sealed class RateUsUserData() : PersistentJsonData(Resolver.Need<PersistentPrefsManager>(), RATE_USER_SETTINGS)
{
    public const string LAST_SHOW_UNIX_KEY = "RateLastShowUnix";

    /// <summary>One for the game, read when first asked for.</summary>
    public static RateUsUserData Current => Game.Shared<RateUsUserData>();

    /// <summary>0: never rated.</summary>
    public int LastStars { get => (int)this[LAST_RATED_STARS_PREFS_KEY]; set => this[LAST_RATED_STARS_PREFS_KEY] = value; }

    public int ShowCount { get => (int)this[SHOWED_COUNT_PREFS_KEY]; set => this[SHOWED_COUNT_PREFS_KEY] = value; }

    public bool NeverAsk { get => this[NEVER_ASK_PREFS_KEY] > 0; set => this[NEVER_ASK_PREFS_KEY] = value ? 1 : 0; }

    /// <summary>By the game's clock. 0: never shown.</summary>
    public long LastShowUnix { get => this[LAST_SHOW_UNIX_KEY]; set => this[LAST_SHOW_UNIX_KEY] = value; }

    /// <summary>Neither a refusal nor a good rating has ended the asking.</summary>
    public bool MayBeAsked => !NeverAsk && LastStars < RateUsSettings.GOOD_RATING;

    internal long this[string key]
    {
        get => long.TryParse(Text(key), StringTools.culture, out var number) ? number : 0;
        set => Set(key, value.ToString(StringTools.culture));
    }

    internal string Text(string key) => ValueOf<string>(key) ?? "";
}
