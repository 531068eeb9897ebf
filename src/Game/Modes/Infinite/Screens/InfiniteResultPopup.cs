namespace Spindrift.Modes;

public sealed class InfiniteResultPopup() : DailyResultPopup(Resolver.Need<InfiniteManager>(), DailyLook.Infinite)
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(InfiniteResultPopup));

    protected override (string Date, string ThisRun, string Unit, string DayBest) Keys =>
        ("inf_header_date", "inf_this_run", "inf_rings_unit", "inf_day_best_label");

    public static void Show() => Show(Link);

    protected override string? Reach(InfiniteRewardTarget? target, int best) =>
        target is null ? null : InfiniteText.Get("inf_reach_place", target.RingsNeeded, target.Place);

    protected override string Score(long score) => $"{score}";
}
