/*
 * Gives the shared daily summary popup the manager, look and title key of Time Attack.
 */
namespace Spindrift.Modes;

public sealed class TimeAttackSummaryPopup() : DailySummaryPopup(Resolver.Need<TimeAttackManager>(), DailyLook.TimeAttack)
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(TimeAttackSummaryPopup));

    protected override string TitleKey => "ta_day_summary_title";
}
