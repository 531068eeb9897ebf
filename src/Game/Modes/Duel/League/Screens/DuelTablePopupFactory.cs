/*
 * Maps the duel league's popups to their links and opens them. Declare registers how the windows
 * are created and the constructor assigns the same links to the enum values, so a new window needs
 * an entry in both.
 */
namespace Spindrift.Modes;

public enum DuelTablePopups
{
    Main = 0,
    DaySummary = 1,
    Rules = 2,
}

/// <summary>Opens the windows of the duel league in the lobby.</summary>
public sealed class DuelTablePopupFactory : DailyPopupFactory<DuelTablePopups>
{
    public DuelTablePopupFactory() : base(DuelTablePopups.Main, DuelTablePopups.DaySummary)
    {
        this[DuelTablePopups.Main] = DuelWindow.Link;
        this[DuelTablePopups.DaySummary] = DuelSummaryPopup.Link;
        this[DuelTablePopups.Rules] = DuelRulesPopup.Link;
    }

    public void ShowRules() => ShowWindow(DuelTablePopups.Rules);

    internal static void Declare()
    {
        // DuelWindow needs a creating function because its constructor takes the table.
        WindowsList.Add(DuelWindow.Link, static () => new DuelWindow(Resolver.Need<DuelTable>()));
        WindowsList.Add<DuelSummaryPopup>(DuelSummaryPopup.Link);
        WindowsList.Add<DuelRulesPopup>(DuelRulesPopup.Link);
    }
}
