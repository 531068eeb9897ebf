namespace Spindrift.Core;

/// <summary>The remote values that an analytics service brings along. It fetches them by itself once it runs. Main thread.</summary>
public interface IAnalyticsConfigs
{
    event Action? Updated;

    bool IsInitialized { get; }

    bool IsReady { get; }

    /// <summary>All values as one object; empty while there are none.</summary>
    string Json { get; }

    /// <summary>The same as "key:value,key:value".</summary>
    string PlainText { get; }

    /// <summary>Null for a player who is in no test.</summary>
    string? AbTestId { get; }

    string? AbTestVariantId { get; }

    string? ValueOf(string key);
}
