namespace Spindrift.Modes;

public sealed class DuelTableProgress : DailyProgress
{
    public DuelTableProgress(IDuelTableStateStorage storage) => Keep(storage);

    public int DayRating => State.dayRating;

    public int DayFights => State.dayFights;

    public int WeekRating => State.weekRating;

    DuelTableState State => (DuelTableState)Stored;

    /// <param name="rating">After the duel. One that has fallen leaves the bests as they are.</param>
    public void RecordDuel(DateTime utcNow, int rating)
    {
        CheckPeriodReset(utcNow);
        State.dayFights++;
        (State.dayRating, State.weekRating) = (Math.Max(DayRating, rating), Math.Max(WeekRating, rating));
        SaveAndNotify();
    }
}
