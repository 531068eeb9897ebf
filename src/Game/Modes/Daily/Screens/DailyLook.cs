namespace Spindrift.Modes;

/// <summary>What tells the screens of one daily mode from those of another.</summary>
/// <param name="Accent">Of its scores.</param>
/// <param name="Best">Writes a score in full; a table may write it shorter.</param>
/// <param name="Popups">Its factory, in a scene that has one.</param>
public sealed record DailyLook(string TitleKey, string Icon, Color Accent, Func<long, string> Best, Func<IDailyPopups?> Popups)
{
    public static readonly DailyLook
        Infinite = new("inf_title", Icons.Infinity, Palette.AzureHi, InfiniteFormat.Score, Resolver.Find<InfinitePopupFactory>),
        TimeAttack = new("ta_title", Icons.Stopwatch, Palette.VioletHi, TimeAttackFormat.Precise, Resolver.Find<TimeAttackPopupFactory>),
        Duel = new("duel_table_title", Icons.Duel, Palette.MintHi, DuelTableFormat.Rating, Resolver.Find<DuelTablePopupFactory>);

    /// <summary>The tab on which the lobby opens its window.</summary>
    public InfiniteTab FirstTab => this == Infinite ? InfiniteTab.Play : InfiniteTab.Day;

    /// <summary>Does nothing outside of the lobby.</summary>
    public void ShowMain() => Popups()?.ShowMain(FirstTab);
}
