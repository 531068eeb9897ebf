/*
 * Connects the hang reporter to the remote parameters. A coroutine begun at start waits until the
 * parameters are loaded, subscribes to their changes and to the reporter's detection event, then
 * copies the values once. From then on each change copies them again, and a detected hang quits
 * the game at once or after a pause, if the parameters allow it.
 */
using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Passes the remote parameters for hangs to the reporter, and ends a game that hung if they say so.</summary>
public sealed class QuitOnPossibleANR : Component
{
    const string CRASH_REPORTER = "crashReporter", ANR = "anr", ANR_FORCE = "anr_force", PAUSE = "pause",
        FALSE_POSITIVE_DELAY = "falseDelay", REPORT_SEND_TIMEOUT = "reportTimeout", CHECK_INTERVAL = "checkInterval",
        CHECK_TIMEOUT = "checkTimeout";

    IGameParameters? _parameters;
    ANRReporter? _reporter;
    bool _reactOnANR;
    float _reactPause;

    /// <summary>Reads the parameters again. Called after each of their changes.</summary>
    public void UpdateParameters()
    {
        // Until the coroutine has set the field this returns early, so the earlier settings stay
        // in force.
        if (_parameters is not { IsLoaded: true } parameters) return;
        _reactOnANR = parameters.GetBool(CRASH_REPORTER, ANR, false);
        _reactPause = parameters.GetFloat(CRASH_REPORTER, PAUSE, 0);
        // The two values above belong to this component and are read even without a reporter.
        if (_reporter is null) return;
        _reporter.QuitOnANR = parameters.GetBool(CRASH_REPORTER, ANR_FORCE, false);
        _reporter.FalsePositiveDelay = parameters.GetInt(CRASH_REPORTER, FALSE_POSITIVE_DELAY, 1000);
        _reporter.ReportSendDuration = parameters.GetInt(CRASH_REPORTER, REPORT_SEND_TIMEOUT, 2000);
        _reporter.CheckInterval = parameters.GetInt(CRASH_REPORTER, CHECK_INTERVAL, 4000);
        _reporter.CheckTimeout = parameters.GetInt(CRASH_REPORTER, CHECK_TIMEOUT, 2000);
    }

    public void OnPossibleANR()
    {
        if (!_reactOnANR) return;
        // Unscaled time lets the delay run out even when the game's time is stopped. With the
        // default pause of 0 it quits immediately.
        if (_reactPause > 0) CoroutineRunner.ImmortalInstance?.DelayedCall(Quit, _reactPause, ignoreTimeScale: true);
        else Quit();
    }

    public void Quit() => ApplicationHelper.Quit();

    protected override void Start() => Run(Follow());

    protected override void Destroyed()
    {
        // Either field is still null if the component is destroyed before the coroutine got that
        // far.
        if (_parameters != null) _parameters.OnChanged -= UpdateParameters;
        if (_reporter != null) _reporter.PossibleANRDetected -= OnPossibleANR;
    }

    IEnumerator Follow()
    {
        while (D.I<IGameParameters>() is not { IsLoaded: true }) yield return null;
        _parameters = D.I<IGameParameters>()!;
        _parameters.OnChanged += UpdateParameters;
        _reporter = D.I<ANRReporter>();
        if (_reporter != null) _reporter.PossibleANRDetected += OnPossibleANR;
        // Must come last: the values were loaded before the subscription, and the reporter has to
        // be set to receive its share.
        UpdateParameters();
    }
}
