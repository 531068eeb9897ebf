/*
 * Logs an exception that is never thrown, and leaves the freeze to CrashReporter, without which
 * that button does nothing.
 */
namespace Spindrift.DebugTools;

/// <summary>Triggers the two kinds of crash report.</summary>
public sealed class DebugToolCrashReporter : BaseDebugComponent
{
    public void OnGenerateReportClick() => Log.Exception(new InvalidOperationException("Test report for CrashReporter"));

    public void OnGenerateANRClick() => Resolver.Find<CrashReporter>()?.GenerateANR();

    protected override SceneObject[] Layout() => [Beside(Does("Exception", OnGenerateReportClick), Does("Freeze", OnGenerateANRClick))];
}
