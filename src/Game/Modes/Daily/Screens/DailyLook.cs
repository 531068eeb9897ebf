namespace Spindrift.Modes;

/// <summary>The differences between the screens of the daily modes.</summary>
/// <param name="Accent">The colour of scores.</param>
/// <param name="Best">Formats a score in full; tables may use a shorter form.</param>
/// <param name="Popups">The factory of its windows; null in a scene without one.</param>
public sealed record DailyLook(string TitleKey, string Icon, Color Accent, Func<long, string> Best, Func<IDailyPopups?> Popups)
{
    public static readonly DailyLook
        Infinite = new("inf_title", Icons.Infinity, Palette.AzureHi, InfiniteFormat.Score, Resolver.Find<InfinitePopupFactory>),
        TimeAttack = new("ta_title", Icons.Stopwatch, Palette.VioletHi, TimeAttackFormat.Precise, Resolver.Find<TimeAttackPopupFactory>),
        Duel = new("duel_table_title", Icons.Duel, Palette.MintHi, DuelTableFormat.Rating, Resolver.Find<DuelTablePopupFactory>);

    /// <summary>The tab on which the lobby opens the mode's window.</summary>
    public InfiniteTab FirstTab => this == Infinite ? InfiniteTab.Play : InfiniteTab.Day;

    /// <summary>Opens the mode's window. Does nothing outside the lobby.</summary>
    public void ShowMain() => Popups()?.ShowMain(FirstTab);
}
