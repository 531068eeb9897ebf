/*
 * Supplies the play tab's values from a run mode: the score from Progress, the state, price and
 * countdown from Attempts, and texts from keys built with the prefix. The base class reads them
 * whenever it refreshes, and a state change of the attempts triggers RefreshTimer.
 */
namespace Spindrift.Modes;

/// <summary>The play tab of modes with endless runs.</summary>
/// <param name="prefix">Prefix of its text keys.</param>
public abstract class DailyRunPlayTab(IDailyRunMode mode, DailyLook look, string prefix)
    : DailyPlayTab((DailyMode)mode, look, mode.Attempts.Kind, new InfiniteRingsBackground { Mode = mode }, "inf_day_best_label")
{
    // Without a run today this is InfiniteFormat.Nothing, the value the base class compares with
    // to show the first-run picture instead of the score.
    protected override string Best => mode.Progress.DayRuns > 0 ? Look.Best(mode.Progress.DayBest) : InfiniteFormat.Nothing;

    protected override InfiniteAttemptState State => mode.Attempts.State;

    protected override int Price => mode.Attempts.TicketsPerRun;

    protected override bool CanWatchAdForTicket => mode.Attempts.CanWatchAdForTicket;

    protected override string OwnedKey => prefix + "_tickets_owned";

    protected override bool IsBusy => mode.Attempts.IsBusy;

    protected override string Rule => InfiniteText.Get(prefix + "_rule");

    protected override string NextFreeRun =>
        InfiniteText.Get(prefix + "_next_free_run", InfiniteFormat.Timer(mode.Attempts.TimeToNextFree));

    /// <summary>Shows an error once if the last run could not be started.</summary>
    internal void ShowLaunchFailure() => ShowError(mode.ConsumeLaunchFailed() ? InfiniteText.Get("inf_load_failed") : null);

    protected override bool TryPlay()
    {
        var isStarted = false;
        // The result counts only if the callback runs before Play returns; the base class then
        // raises Started on true and refreshes on false.
        mode.Attempts.Play(result => isStarted = result == InfinitePlayResult.Started);
        ShowLaunchFailure();
        return isStarted;
    }

    protected override void Wake()
    {
        base.Wake();
        this.Follow(() => RefreshTimer()).Event(show => mode.Attempts.OnStateChanged += show, show => mode.Attempts.OnStateChanged -= show);
    }
}
