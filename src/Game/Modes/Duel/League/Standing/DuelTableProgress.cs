namespace Spindrift.Modes;

public sealed class DuelTableProgress : DailyProgress
{
    public DuelTableProgress(IDuelTableStateStorage storage) => Keep(storage);

    public int DayRating => State.dayRating;

    public int DayFights => State.dayFights;

    public int WeekRating => State.weekRating;

    DuelTableState State => (DuelTableState)Stored;

    /// <param name="rating">The rating after the duel. A lower one does not change the best.</param>
    public void RecordDuel(DateTime utcNow, int rating)
    {
        CheckPeriodReset(utcNow);
        State.dayFights++;
        (State.dayRating, State.weekRating) = (Math.Max(DayRating, rating), Math.Max(WeekRating, rating));
        SaveAndNotify();
    }
}
