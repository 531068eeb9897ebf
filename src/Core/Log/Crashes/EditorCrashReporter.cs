using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Shows crashes to the developer instead of sending them.</summary>
public sealed class EditorCrashReporter() : CrashReporter("", "editor", "")
{
    EditorCrashReporterWindow? _window;

    protected override int StoreLevelMask => 1 << (int)LogLevel.Error | 1 << (int)LogLevel.Exception;

    protected override void SendReport(CrashReporterMessage report, bool isRemoveLastReportFile) => Game.Current.MainThread.Post(() =>
    {
        if (isRemoveLastReportFile) FileUtils.Instance.SafeDelete(lastReportFullFileName);
        if (Life.Alive(_window)) return; // an error in every frame is shown once
        _window = new EditorCrashReporterWindow { report = report.ToString("") };
        Game.Current.Root.Add(new SceneObject("CrashWindow", Box.Fill()) { _window });
    });
}
