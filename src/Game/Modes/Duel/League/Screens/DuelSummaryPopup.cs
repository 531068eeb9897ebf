/*
 * Gives the shared daily summary popup the duel's table, look and title; a DuelTable must be
 * registered before it is created.
 */
namespace Spindrift.Modes;

public sealed class DuelSummaryPopup() : DailySummaryPopup(Resolver.Need<DuelTable>(), DailyLook.Duel)
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(DuelSummaryPopup));

    protected override string TitleKey => "duel_day_summary_title";
}
