using static Spindrift.LiveOps.BaseSinglePlayerEvent;
using static Spindrift.LiveOps.BaseSkyRaceController;
using static Spindrift.LiveOps.SkyRaceEvent;

namespace Spindrift.LiveOps;

/// <summary>Merges the sky race records of two devices.</summary>
static class SkyRaceJoin
{
    const string Race = EventName + RunKey, Score = EventName + LEVELS_PROGRESS_NAME, ScoredAt = EventName + LAST_PROGRESS_TIME,
        Accepted = SkyRaceFeature.Group + eventAcceptedKey, Starts = opponentsProgressDataKey,
        Names = SkyRaceOpponentsProfiles.opponentsNamesKey, Avatars = SkyRaceOpponentsProfiles.opponentsAvatarsKey;

    static readonly string[] s_all = [Race, Score, ScoredAt, Accepted, rewardedKey, eventWinnersPlacesKey, Starts, Names, Avatars];

    public static readonly RecordJoin Rule = new(s_all, Join);

    /// <summary>Keeps the later race. If either device has ended it, it is over; while it runs, the higher score counts.</summary>
    static void Join(RecordVersion mine, RecordVersion theirs, DateTime utcNow)
    {
        var race = (theirs.Number(Race) ?? mine.Number(Race) ?? 0).CompareTo(mine.Number(Race) ?? 0);
        var (score, theirScore) = (mine.Number(Score) ?? NoRun, theirs.Number(Score) ?? mine.Number(Score) ?? NoRun);
        if (race < 0 || race == 0 && score == NoRun) return;
        if (race > 0 || theirScore == NoRun)
        {
            foreach (var preference in s_all)
                if (race > 0 || theirs[preference] != null) mine[preference] = theirs[preference];
            return;
        }
        if (theirScore > score) (mine[Score], mine[ScoredAt]) = (theirs[Score], theirs[ScoredAt] ?? mine[ScoredAt]);
        foreach (var preference in (string[])[Accepted, rewardedKey])
            if (theirs.Number(preference) > (mine.Number(preference) ?? NoRun)) mine[preference] = theirs[preference];
        if (theirs[eventWinnersPlacesKey]?.Length > mine[eventWinnersPlacesKey]!.Length)
            mine[eventWinnersPlacesKey] = theirs[eventWinnersPlacesKey];

        // If both devices have accepted the race, the rivals of the earlier start are kept.
        if (theirs[Starts] is { Length: > 0 } starts && (mine[Starts] == "" || string.CompareOrdinal(starts, mine[Starts]) < 0))
            foreach (var preference in (string[])[Starts, Names, Avatars]) mine[preference] = theirs[preference] ?? mine[preference];
    }
}
