using static Spindrift.LiveOps.BaseSinglePlayerEvent;
using static Spindrift.LiveOps.BattlePassEvent;

namespace Spindrift.LiveOps;

/// <summary>Merges the battle pass records of two devices.</summary>
static class BattlePassJoin
{
    const string Progress = EventName + ProgressEnding, Points = EventName + LEVELS_PROGRESS_NAME, Run = EventName + RunKey,
        Accepted = BattlePassFeature.Group + AcceptedKey;

    public static readonly RecordJoin Rule = new([Progress, Points, Run, Accepted], Join);

    /// <summary>
    /// Merges two records of one season. Everything reached, bought or taken on either device counts, or rewards could be taken twice.
    /// </summary>
    static void Join(RecordVersion mine, RecordVersion theirs, DateTime utcNow)
    {
        var own = Read(mine[Progress]);
        var other = Read(theirs[Progress] ?? mine[Progress]);
        var (points, theirPoints) = (mine.Number(Points) ?? NoRun, theirs.Number(Points) ?? mine.Number(Points) ?? NoRun);
        if (theirs.Number(Run) > (mine.Number(Run) ?? 0)) mine[Run] = theirs[Run];

        var season = Order(other).CompareTo(Order(own));
        if (season < 0) return;
        if (season > 0)
        {
            (mine[Progress], mine[Accepted]) = (theirs[Progress], theirs[Accepted]);
            mine.Set(Points, theirPoints);
            return;
        }
        var isAhead = (other.GetInt(StageKey, 0), theirPoints, other.GetInt(AttemptKey, 0))
            .CompareTo((own.GetInt(StageKey, 0), points, own.GetInt(AttemptKey, 0))) > 0;
        var joined = isAhead ? other : own;
        joined[GoldenTicketKey] = $"{own[GoldenTicketKey].AsBool || other[GoldenTicketKey].AsBool}";
        joined[ReceivedKey] = $"{own[ReceivedKey].AsUInt | other[ReceivedKey].AsUInt}";
        joined[GoldReceivedKey] = $"{own[GoldReceivedKey].AsUInt | other[GoldReceivedKey].AsUInt}";
        mine[Progress] = StrictJson.Write(joined);
        // A season that has ended on one device is not resumed.
        mine.Set(Points, points == NoRun || theirPoints == NoRun ? NoRun : isAhead ? theirPoints : points);
        if (theirs.Number(Accepted) > (mine.Number(Accepted) ?? NoRun)) mine[Accepted] = theirs[Accepted];

        // Orders the running season first. One that ends later was started by a wrong clock.
        (bool, long) Order(JSONClass season) =>
            season[EndKey].AsDateTime.Ticks is var end && end > utcNow.Ticks ? (true, -end) : (false, end);
    }

    static JSONClass Read(string? text) => StrictJson.ReadObject(text ?? "") ?? [];
}
