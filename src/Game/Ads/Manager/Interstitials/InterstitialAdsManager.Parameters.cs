/*
 * Loads the interstitial settings and answers queries from them. GetInterstitialParams runs in the
 * constructor and again whenever the document changes, and it needs only the document. Numbers and
 * flags are looked up at each read through GetParametersForDay, so they can change with the
 * install day without a reload. Modes are stored at loading, but each read first asks Overridden,
 * which may consult the levels and ads in the profile. Reads can therefore need a loaded profile
 * where loading does not.
 */
namespace Spindrift.Ads;

// Settings from "interstitials" in the document. Numbers may depend on the days since the install, modes on the ads that were watched.
public sealed partial class InterstitialAdsManager
{
    public const string TO_INGAME_MODE_KEY = "toInGameMode", TO_LOBBY_MODE_KEY = "toLobbyMode", INGAME_MODE_KEY = "inGameMode",
        forcedModeKey = "forcedMode";

    readonly IUserProfileController _profiles = Resolver.Need<IUserProfileController>();
    /// <summary>
    /// Holds only the types that the document names; GetLocation falls back to _intLocation for the
    /// others.
    /// </summary>
    readonly Dictionary<InterstitialType, string> _locationsForType = [];
    readonly HashSet<string> _locations = [];
    /// <summary>
    /// The whole block, used when no day block applies or the one that applies lacks the key.
    /// </summary>
    GameParametersCollection _parameters = GameParametersCollection.empty;
    (int From, GameParametersCollection Block)[] _days = [];
    /// <summary>
    /// Entry n is the pause after the nth interstitial of the session, and the last entry repeats:
    /// with 30 and 60, one ad gives 30 seconds, two or more give 60. If it has entries,
    /// IsInterstitialAvailable uses it in place of both PauseAfterInterstitial and
    /// PauseAfterRewarded.
    /// </summary>
    int[] _dynamicTimeoutValues = [];
    string _intLocation = "", _askPopupName = "";
    InterstitialAskBeforeShowMode _askMode;

    /// <summary>
    /// The backing field keeps the mode read from the document, and an override hides it only while
    /// its condition holds. Each read evaluates that condition anew.
    /// </summary>
    public InterstitialShowMode ToInGameMode { get => Overridden(TO_INGAME_MODE_KEY) ?? field; set; }

    public InterstitialShowMode ToLobbyMode { get => Overridden(TO_LOBBY_MODE_KEY) ?? field; set; }

    public InterstitialShowMode InGameMode { get => Overridden(INGAME_MODE_KEY) ?? field; set; }

    public InterstitialShowMode ForcedMode { get => Overridden(forcedModeKey) ?? field; set; }

    public int MinSessionsCount => Int("minSessionsCount", 3);

    public int MinLvlForSTransition => Int("minLvlForSTransition", 30);

    public int MinLvlForInGame => Int("minLvlForInGame", 14);

    public int ToInGameSkipAttempts => Int("toInGameSkipAttempts", 0);

    public bool ToLobbyBeforeWin => Bool("toLobbyBeforeWin");

    /// <summary>Pause in real seconds, like the two that follow.</summary>
    public float PauseAfterAppStart => Float("pauseAfterAppStart", 0);

    public float PauseAfterInterstitial => Float("pauseAfterInterstitial", 20);

    /// <summary>
    /// The default is 24 hours, but IsInterstitialAvailable looks only at ads of the present
    /// session, so a new session starts without this pause.
    /// </summary>
    public float PauseAfterRewarded => Float("pauseAfterRewarded", 86400);

    /// <summary>Minutes without interstitials each day; 0 for none.</summary>
    public int FreePlayPerDay => Int("freePlayPerDay", 0);

    /// <summary>
    /// If missing, the day is never reached, so FreePlayPerDay alone has no effect.
    /// </summary>
    public int FreePlayFromDay => Int("freePlayFromDay", int.MaxValue);

    public float MedianLvlTime => Float("medianLvlTime", 120);

    public int MinBlocksThreshold => Int("minBlocksThreshold", 1000000);

    public bool ToLobbyInLoader => Bool("toLobbyInLoader");

    /// <summary>
    /// The key in the document is shorter than the property's name. Without it no level is high
    /// enough.
    /// </summary>
    public int MinLvlForInGamePrelose => Int("minLvlForPrelose", int.MaxValue);

    public int MinSessionsForInGamePrelose => Int("minSessionsForPrelose", int.MaxValue);

    public float CpmPercentCapSession => Float("cpmPercentCapSession", 0);

    public float CpmPercentCapDay => Float("cpmPercentCapDay", 0);

    /// <summary>The lowest level at which any interstitial can appear.</summary>
    public int AnyInterstitialStartLevel
    {
        // Enough sessions open the way into a level at 0. Otherwise the lowest threshold among the
        // enabled modes wins, and a disabled mode adds int.MaxValue. With the default numbers and
        // two sessions, all modes on give Min(30, 14) = 14, and ToLobbyMode alone gives 30.
        get
        {
            // Kept in a local because each read of the mode may search the profile again.
            var toInGame = ToInGameMode != InterstitialShowMode.None;
            if (toInGame && Profile.SessionModels.Count >= MinSessionsCount) return 0;
            return Math.Min(
                toInGame || ToLobbyMode != InterstitialShowMode.None ? MinLvlForSTransition : int.MaxValue,
                InGameMode != InterstitialShowMode.None ? MinLvlForInGame : int.MaxValue);
        }
    }

    public IEnumerable<string> AllInterstitialLocations => _locationsForType.Values.Prepend(_intLocation);

    public string GetLocation(InterstitialType type) => _locationsForType.GetValueOrDefault(type, _intLocation);

    /// <summary>Whether interstitials are shown at this location. An ad at any other location counts as a rewarded one.</summary>
    public bool IsInterstitialLocation(string location) => _locations.Contains(location);

    /// <summary>
    /// A missing key gives None for the forced mode and Default for the others; an unknown word
    /// gives Default. This also applies to an override block, where a key left out does not fall
    /// back to the stored mode.
    /// </summary>
    static InterstitialShowMode ModeIn(GameParametersCollection block, string key) =>
        block.GetString(key, key == forcedModeKey ? "none" : "default") switch
        {
            "none" => InterstitialShowMode.None,
            "evenWin" => InterstitialShowMode.EvenWin,
            _ => InterstitialShowMode.Default,
        };

    int Int(string key, int missing) => GetParametersForDay(key).GetInt(key, missing);

    float Float(string key, float missing) => GetParametersForDay(key).GetFloat(key, missing);

    bool Bool(string key) => GetParametersForDay(key).GetBool(key, false);

    /// <summary>Settings of the latest day that has been reached. Values missing there are not taken from earlier days.</summary>
    GameParametersCollection GetParametersForDay(string key)
    {
        // The days are sorted latest first, so the first match is the latest one reached. With
        // blocks from days 7 and 3, day 5 selects the block of day 3, and day 2 selects none.
        foreach (var (from, block) in _days)
            if (from <= Profile.InstallDay()) return block.HasKey(key) ? block : _parameters;
        return _parameters;
    }

    void GetInterstitialParams()
    {
        var block = _parameters = AdAudience.Document.Data[AdvertisementManager.intsParamsKey];
        _intLocation = block.GetString("location", "Timed");
        var locations = block[AdvertisementManager.intsLocationsParamsKey];
        // Names must match the enum's members in case as well; keys that do not parse are skipped.
        foreach (var key in locations.GetKeys())
            if (Enum.TryParse(key, out InterstitialType type)) _locationsForType[type] = locations[key];
        // This must follow the reading of the default location and the map, since
        // AllInterstitialLocations draws on both. The set decides which ads count as interstitials
        // and which as rewarded ones.
        _locations.Clear();
        _locations.UnionWith(AllInterstitialLocations);

        List<(int, GameParametersCollection)> days = [];
        var byDay = block["overridesFromDay"];
        foreach (var key in byDay.GetKeys())
            if (int.TryParse(key, StringTools.culture, out var day)) days.Add((day, byDay[day.ToString(StringTools.culture)]));
        _days = [.. days];
        // Comparing the other with the one sorts in descending order, on which GetParametersForDay
        // relies.
        Array.Sort(_days, static (one, other) => other.From.CompareTo(one.From));

        _dynamicTimeoutValues = [.. block["dynamicTimeout"].Items().Select(static seconds => seconds.AsInt(0))];
        (ToInGameMode, ToLobbyMode) = (ModeIn(block, TO_INGAME_MODE_KEY), ModeIn(block, TO_LOBBY_MODE_KEY));
        (InGameMode, ForcedMode) = (ModeIn(block, INGAME_MODE_KEY), ModeIn(block, forcedModeKey));
        _askPopupName = block.GetString("askPopupName", nameof(AdBreakPopup));
        // Case is ignored. An unknown word keeps the mode of the previous load, which is None at
        // first.
        _askMode = block.GetString("askBeforeShowing", "none").ToLowerInvariant() switch
        {
            "none" => InterstitialAskBeforeShowMode.None,
            "firstinsession" => InterstitialAskBeforeShowMode.FirstInSession,
            "always" => InterstitialAskBeforeShowMode.Always,
            _ => _askMode,
        };
    }

    /// <summary>
    /// Replaces a mode for players who watched enough rewarded ads during their last wins, or for everyone if no condition is set.
    /// </summary>
    InterstitialShowMode? Overridden(string key)
    {
        // Null tells the property to use its stored mode. The level must be above startLevel: with
        // 14, the override begins at level 15. Rewarded ads are found by exclusion, as those at no
        // interstitial location.
        var overrides = _parameters["modeOverrides"];
        if (overrides.Count == 0) return null;
        var condition = overrides["condition"];
        if (condition.Count == 0) return ModeIn(overrides, key);
        if (AdAudience.Levels.GetUserLevel() <= condition.GetInt("startLevel", 14)) return null;
        var rewarded = new AdQuery { NotAt = _locations, Since = EndOfWin(back: condition.GetInt("duringLevels", 1)) };
        return rewarded.Count(Profile.AdvertisementModels) >= condition.GetInt("rewardsWatched", 1) ? ModeIn(overrides, key) : null;
    }

    /// <summary>
    /// Walks back from the end of the list, counting down at each win. For win A, a loss, then win
    /// B, back 1 gives the end of B and back 2 the end of A. With too few wins it gives
    /// DateTime.MinValue, so no ad is too old to count. A back of 0 gives the end of the last run,
    /// won or not.
    /// </summary>
    DateTime EndOfWin(int back)
    {
        var runs = Profile.LevelModels;
        for (var i = runs.Count - 1; i >= 0; i--)
        {
            if (runs[i].IsWin) back--;
            if (back <= 0) return runs[i].EndTime;
        }
        return DateTime.MinValue;
    }
}
