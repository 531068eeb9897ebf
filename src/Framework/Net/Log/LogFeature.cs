namespace Spindrift.Framework;

/// <summary>Keeps the log in a file, in the modes for which the build asks for it.</summary>
public sealed class LogFeature : Feature
{
    public override void Preload()
    {
        var build = CustomBuildSettings.Instance;
        var isWanted = build.DebugModelSettings switch
        {
            DebugModel.Settings.debug => build.writeInDebug,
            DebugModel.Settings.debugWithoutLogs => build.writeInDebugWithoutLogs,
            DebugModel.Settings.release or DebugModel.Settings.playtest => build.writeInRelease,
            _ => false,
        };
        if (isWanted) Services.Add(new LogsWriter());
    }
}
