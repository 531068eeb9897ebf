/*
 * Maps the lobby popups of Time Attack to their window links and registers how those windows are
 * created. The constructor fills the map by enum value, while Declare adds the links to the
 * windows list. The result popup is declared too but has no enum value, as it opens through its
 * own Show.
 */
namespace Spindrift.Modes;

public enum TimeAttackPopups
{
    Main = 0,
    Unlocked = 1,
    DaySummary = 2,
}

/// <summary>Opens the windows of Time Attack in the lobby.</summary>
public sealed class TimeAttackPopupFactory : DailyPopupFactory<TimeAttackPopups>
{
    public TimeAttackPopupFactory() : base(TimeAttackPopups.Main, TimeAttackPopups.DaySummary)
    {
        this[TimeAttackPopups.Main] = TimeAttackWindow.Link;
        this[TimeAttackPopups.Unlocked] = TimeAttackUnlockedPopup.Link;
        this[TimeAttackPopups.DaySummary] = TimeAttackSummaryPopup.Link;
    }

    internal static void Declare()
    {
        // Needs a factory because the constructor takes the manager, which is resolved only when
        // the factory runs.
        WindowsList.Add(TimeAttackWindow.Link, static () => new TimeAttackWindow(Resolver.Need<TimeAttackManager>()));
        WindowsList.Add<TimeAttackUnlockedPopup>(TimeAttackUnlockedPopup.Link);
        WindowsList.Add<TimeAttackSummaryPopup>(TimeAttackSummaryPopup.Link);
        WindowsList.Add<TimeAttackResultPopup>(TimeAttackResultPopup.Link);
    }
}
