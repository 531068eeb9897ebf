namespace Spindrift.Core;

/// <summary>Remote values from an analytics service, which fetches them by itself once it runs. Main thread only.</summary>
public interface IAnalyticsConfigs
{
    event Action? Updated;

    bool IsInitialized { get; }

    bool IsReady { get; }

    /// <summary>All values as one JSON object; empty while there are none.</summary>
    string Json { get; }

    /// <summary>All values as "key:value,key:value".</summary>
    string PlainText { get; }

    /// <summary>The player's test group; null without a test.</summary>
    string? AbTestId { get; }

    string? AbTestVariantId { get; }

    string? ValueOf(string key);
}
