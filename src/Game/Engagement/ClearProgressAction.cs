using Spindrift.Lobby;

namespace Spindrift.Engagement;

/// <summary>Deletes the player's files, all preferences, and the scheduled reminders.</summary>
public static class ClearProgressAction
{
    public static void Execute()
    {
        ClearProgress.DeleteProgressFilesAcrossPaths();
        LocalNotification.ClearNotifications();
        Preferences.DeleteAll();
        Saving.Now();
    }
}
