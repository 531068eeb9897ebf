namespace Spindrift.Analytics;

/// <summary>What all trackers hear.</summary>
public interface IUniversalAnalytics
{
    /// <summary>Resources are about to change for this reason, which holds for so many seconds.</summary>
    void HintResourceChange(string reason, float timeout = 2);
}
