namespace Spindrift.Modes;

public sealed class InfiniteSummaryPopup() : DailySummaryPopup(Resolver.Need<InfiniteManager>(), DailyLook.Infinite)
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(InfiniteSummaryPopup));

    protected override string TitleKey => "inf_header_date";
}
