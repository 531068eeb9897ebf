/*
 * Holds the duel league's saved record and tells the shared daily code how to read, reset and
 * merge it. DuelTableProgress raises the ratings and counts the duels. The storage keeps the
 * record under PrefsKey, which DuelLeagueFeature also names for joining records.
 */
namespace Spindrift.Modes;

/// <summary>Stored record of the duel league: names and order stay.</summary>
public sealed class DuelTableState : DailyState
{
    public string dayKey = "";

    /// <summary>The best rating after any duel of the day; 0 if there was none.</summary>
    public int dayRating;
    public int dayFights;
    public string weekKey = "";
    public int weekRating;
    public bool windowOpened;
    public List<InfinitePeriodResult> pendingDays = [], pendingWeeks = [];
    public List<InfiniteDayResult> dayResults = [];
    public List<InfiniteWeekResult> weekResults = [];
    public string maxClaimedDayKey = "";

    /// <summary>
    /// Strings and the flag go by reference so that the receiver can assign them; the lists can be
    /// changed in place.
    /// </summary>
    internal override DailyFields Fields =>
        new(ref dayKey, ref weekKey, ref windowOpened, ref maxClaimedDayKey, pendingDays, pendingWeeks, dayResults, weekResults);

    internal override int? Best(InfiniteLeaderboardPeriod period) => (period.IsWeek() ? weekRating : dayRating) is > 0 and var best
        ? best
        : null;

    internal override void Begin(InfiniteLeaderboardPeriod period)
    {
        // A new day leaves weekRating alone, and a new week leaves the day's numbers alone.
        if (period.IsWeek()) weekRating = 0;
        else dayRating = dayFights = 0;
    }

    internal override void Raise(DailyState other)
    {
        // The higher number wins instead of the sum, as both records may contain the same duels: 3
        // and 5 duels become 5.
        var others = (DuelTableState)other;
        (dayRating, dayFights) = (Math.Max(dayRating, others.dayRating), Math.Max(dayFights, others.dayFights));
        weekRating = Math.Max(weekRating, others.weekRating);
    }
}

public interface IDuelTableStateStorage : IStateStorage<DuelTableState>;

public sealed class PrefsDuelTableStateStorage(PersistentPrefsManager prefs)
    : PrefsStateStorage<DuelTableState>(prefs, PrefsKey), IDuelTableStateStorage
{
    public const string PrefsKey = "duel_table_state";
}
