using Spindrift.Engagement;

namespace Spindrift.DebugTools;

/// <summary>Puts the reminders that are scheduled into the log and on the clipboard.</summary>
public sealed class PushesDebugTool : BaseDebugComponent
{
    protected override SceneObject[] Layout() => [Does("Расписание в лог и в буфер", OnLog)];

    void OnLog()
    {
        if (Resolver.Find<LocalNotificationController>()?.GetScheduledReport() is not { } report)
        {
            Log.Warning("[PushesDebugTool] LocalNotificationController is not available");
            return;
        }
        Log.Info(report);
        Game.Devices.Window.PutOnClipboard(report);
    }
}
