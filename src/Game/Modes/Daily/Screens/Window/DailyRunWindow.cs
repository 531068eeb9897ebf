namespace Spindrift.Modes;

/// <summary>The window of modes with endless runs.</summary>
public abstract class DailyRunWindow(IDailyRunMode mode, DailyLook look, DailyRunPlayTab playTab,
    Func<InfiniteLeaderboardPeriod, DailyTableTab> tableTab) : DailyWindow((DailyMode)mode, look, playTab, tableTab)
{
    /// <summary>Time until the next free run, by whichever calendar the mode uses.</summary>
    protected override string DayCountdown() =>
        InfiniteText.Get("inf_header_timer", Digits(InfiniteFormat.Timer(mode.Attempts.TimeToNextFree)));

    protected override void OnOpened(InfiniteTab tab)
    {
        mode.Analytics.WindowOpened(tab.ToString().ToLowerInvariant(), mode.Progress.AttemptsUsed, mode.Progress.DayBest);
        ((DailyRunPlayTab)PlayTab).ShowLaunchFailure();
    }
}
