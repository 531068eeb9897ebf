/*
 * Fills a daily mode's row from its loaded manager and leaves score format and main screen to the
 * given DailyLook. Subclasses supply only the mode, keys and look.
 */
namespace Spindrift.Modes;

/// <summary>The row of a daily mode, with today's best score.</summary>
public abstract class DailyModeRow(DailyGameMode mode, DailyLook screens, string dayBestKey) : GameModeRow
{
    public override IGameMode Mode => mode;

    protected override void RefreshContent()
    {
        if (mode.Loaded is not { } manager) return;
        SetTickets(manager.Attempts.Tickets);
        // Without a run today the best is null and shows a dash, so a real score of 0 can still be
        // told apart.
        SetStanding(dayBestKey, manager.Progress.DayRuns > 0 ? manager.Progress.DayBest : null);
    }

    protected override string Written(long value) => screens.Best(value);

    protected override void OnAction() => screens.ShowMain();
}

public sealed class InfiniteModeRow() : DailyModeRow(GameModesList.Infinite, DailyLook.Infinite, "inf_day_best")
{
    protected override string TitleKey => "modes_infinite";

    private protected override ModeLook Look => ModeLook.Infinite;
}

public sealed class TimeAttackModeRow() : DailyModeRow(GameModesList.TimeAttack, DailyLook.TimeAttack, "ta_day_best")
{
    protected override string TitleKey => "modes_time_attack";

    private protected override ModeLook Look => ModeLook.TimeAttack;
}
