/*
 * Carries hang notices from the IAnrChecker to the back ends that report application health. The
 * event handler subscribes to the checker, turns each AnrData into a dictionary and calls the
 * service, which compares its verbosity level with the kind of notice before forwarding it. A hang
 * of the previous session is not raised as an event, so CheckPreviousSession has to be called for
 * it.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports times when the game did not respond. The <see cref="IAnrChecker"/> decides how many are reported.</summary>
public interface IApplicationHealthAnalyticsService : IApplicationHealthAnalytics
{
    void SetAnrCheckerEventVerbosityLevel(AnrCheckerAnalyticsVerbosityLevel level);
}

public interface IApplicationHealthAnalytics
{
    void LogAnrDetected(IReadOnlyDictionary<string, object> data);

    void LogAnrFalsePositive(IReadOnlyDictionary<string, object> data);

    void LogAnrPreviousSession(IReadOnlyDictionary<string, object> data);
}

sealed class ApplicationHealthAnalyticsService : Category<IApplicationHealthAnalytics>, IApplicationHealthAnalyticsService
{
    /// <summary>
    /// Starts as None, the enum's first value, so nothing is forwarded until a level has been set.
    /// </summary>
    AnrCheckerAnalyticsVerbosityLevel _level;

    public void SetAnrCheckerEventVerbosityLevel(AnrCheckerAnalyticsVerbosityLevel level) => _level = level;

    public void LogAnrDetected(IReadOnlyDictionary<string, object> data)
    {
        if (_level == AnrCheckerAnalyticsVerbosityLevel.All) Each(backEnd => backEnd.LogAnrDetected(data));
    }

    public void LogAnrFalsePositive(IReadOnlyDictionary<string, object> data)
    {
        if (_level == AnrCheckerAnalyticsVerbosityLevel.All) Each(backEnd => backEnd.LogAnrFalsePositive(data));
    }

    public void LogAnrPreviousSession(IReadOnlyDictionary<string, object> data)
    {
        // Passes at Minimal as well as at All, unlike the two methods above: at Minimal a hang in
        // the running session is dropped, but one that ended the last session is reported.
        if (_level != AnrCheckerAnalyticsVerbosityLevel.None) Each(backEnd => backEnd.LogAnrPreviousSession(data));
    }
}

sealed class ApplicationHealthAnalyticsEventHandler
{
    readonly IAnrChecker _checker;
    readonly IApplicationHealthAnalyticsService _health;

    public ApplicationHealthAnalyticsEventHandler(IAnrChecker checker, IApplicationHealthAnalyticsService health)
    {
        (_checker, _health) = (checker, health);
        // Set before subscribing, so that the first notice is not dropped by the initial None. The
        // level is read only this once.
        health.SetAnrCheckerEventVerbosityLevel(checker.VerbosityLevel);
        checker.OnPossibleAnr += anr => health.LogAnrDetected(Map(anr));
        checker.OnFalseAnr += anr => health.LogAnrFalsePositive(Map(anr));
    }

    /// <summary>
    /// Kept out of the constructor, which runs while the hub is being installed and the back ends,
    /// which need the hub, are not yet there.
    /// </summary>
    public void CheckPreviousSession()
    {
        if (_checker.PreviousSession() is { } anr) _health.LogAnrPreviousSession(Map(anr));
    }

    static Dictionary<string, object> Map(AnrData anr) =>
        new() { ["title"] = anr.Title, ["device"] = anr.Device, ["stack_trace"] = anr.StackTrace };
}
