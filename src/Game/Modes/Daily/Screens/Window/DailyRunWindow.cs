namespace Spindrift.Modes;

/// <summary>Of the modes with an endless run.</summary>
public abstract class DailyRunWindow(IDailyRunMode mode, DailyLook look, DailyRunPlayTab playTab,
    Func<InfiniteLeaderboardPeriod, DailyTableTab> tableTab) : DailyWindow((DailyMode)mode, look, playTab, tableTab)
{
    /// <summary>The header counts down to the next free run, whichever calendar brings it.</summary>
    protected override string DayCountdown() =>
        InfiniteText.Get("inf_header_timer", Digits(InfiniteFormat.Timer(mode.Attempts.TimeToNextFree)));

    protected override void OnOpened(InfiniteTab tab)
    {
        mode.Analytics.WindowOpened(tab.ToString().ToLowerInvariant(), mode.Progress.AttemptsUsed, mode.Progress.DayBest);
        ((DailyRunPlayTab)PlayTab).ShowLaunchFailure();
    }
}
