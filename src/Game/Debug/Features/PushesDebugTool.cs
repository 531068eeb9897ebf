/*
 * Asks the notification controller for its report and sends the same text to the log and the
 * clipboard.
 */
using Spindrift.Engagement;

namespace Spindrift.DebugTools;

/// <summary>Writes the scheduled notifications to the log and the clipboard.</summary>
public sealed class PushesDebugTool : BaseDebugComponent
{
    protected override SceneObject[] Layout() => [Does("Log and copy the schedule", OnLog)];

    void OnLog()
    {
        // A null report is treated like a missing controller: a warning is logged and the
        // clipboard keeps its content.
        if (Resolver.Find<LocalNotificationController>()?.GetScheduledReport() is not { } report)
        {
            Log.Warning("[PushesDebugTool] LocalNotificationController is not available");
            return;
        }
        Log.Info(report);
        Game.Devices.Window.PutOnClipboard(report);
    }
}
