using Spindrift.Lobby;

namespace Spindrift.Engagement;

/// <summary>Wipes the player's files, every preference, and the reminders that the device still holds for them.</summary>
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
