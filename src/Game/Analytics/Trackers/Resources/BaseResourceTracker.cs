namespace Spindrift.Analytics;

/// <summary>
/// Base of watches that report why a resource has changed. The player's data does not say, so the last announced reason is used.
/// </summary>
public abstract class BaseResourceTracker(ResourceModel resource) : ResourceWatch(resource)
{
    public const string AUTO_REGEN_SOURCE = "regeneration", Unknown = "unknown";

    /// <summary>Real seconds for which an announced purchase explains changes.</summary>
    public const float PURCHASE_GAP = 2;

    string _lastSource = "";
    double _sourceValidUntil;
    bool _hasWarned;

    public override void NotifyOfPurchase(string reason, float timeout) =>
        (_lastSource, _sourceValidUntil) = (reason, timeout == 0 ? double.PositiveInfinity : Time.Real + timeout);

    public override void NotifyOfRegeneration(long amount) => NotifyOfPurchase(AUTO_REGEN_SOURCE, PURCHASE_GAP);

    protected static int GetLevel() => Resolver.Need<EventAnalyticsLevelAdder>().GetLevel();

    protected string GetResourceChangeReason()
    {
        if (Time.Real <= _sourceValidUntil && !string.IsNullOrEmpty(_lastSource)) return _lastSource;
        if (!_hasWarned)
            DebugConsole.Log($"Sending unknown resource change reason ({Name}): name it by IGlobalVariables.For", LogLevel.Error);
        _hasWarned = true;
        return Unknown;
    }
}
