using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Sends a crash report when the game hangs for the first time, and notifies other features.</summary>
public sealed class ANRReporter
{
    /// <summary>Real seconds between two checks.</summary>
    const float CHECK_INTERVAL = 1;

    readonly ANRSupervisor _supervisor = new();
    readonly CrashReporter _reporter;

    public ANRReporter(CrashReporter reporter)
    {
        _reporter = reporter;
        ComponentProvider.RegisterComponent(typeof(ANRReporter), this);
        if (CoroutineRunner.ImmortalInstance is not { } runner) return;
        runner.Object.Add(_supervisor);
        runner.RunCoroutine(Poll());
    }

    /// <summary>Raised when the game has recovered from a hang and the report is being sent.</summary>
    public event Action? PossibleANRDetected;

    public bool QuitOnANR { set => _supervisor.QuitOnANR = value; }

    public int FalsePositiveDelay { set => _supervisor.FalsePositiveDelay = value; }

    public int ReportSendDuration { set => _supervisor.ReportSendDuration = value; }

    public int CheckInterval { set => _supervisor.CheckInterval = value; }

    public int CheckTimeout { set => _supervisor.CheckTimeout = value; }

    /// <summary>Freezes the game until that is detected.</summary>
    public void GenerateANR() => _supervisor.GenerateANROnMainThreadTEST();

    IEnumerator Poll()
    {
        yield return null;
        var pause = Wait.RealSeconds(CHECK_INTERVAL);
        string report;
        do
        {
            yield return pause;
            report = _supervisor.GetReport();
        }
        while (report == "");
        DebugConsole.Log("ANRSupervisor: possible ANR detected");
        _reporter.AddMessage(new CrashReporter.JsonMessage("Possible ANR detected", JSON.Parse(report)!, LogLevel.Exception));
        Events.Tell(PossibleANRDetected);
        _supervisor.ReportSent();
    }
}
