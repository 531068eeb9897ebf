namespace Spindrift.Framework;

/// <summary>Writes the log to a file, if the build's settings ask for it.</summary>
public sealed class LogFeature : Feature
{
    public static bool IsWanted => CustomBuildSettings.Instance is var build && build.DebugModelSettings switch
    {
        DebugModel.Settings.debug => build.writeInDebug,
        DebugModel.Settings.debugWithoutLogs => build.writeInDebugWithoutLogs,
        DebugModel.Settings.release or DebugModel.Settings.playtest => build.writeInRelease,
        _ => false,
    };

    public override void Preload()
    {
        if (IsWanted) Services.Add(new LogsWriter());
    }
}
