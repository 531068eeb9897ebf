namespace Spindrift.Gameplay;

/// <summary>The outcome of one purchase.</summary>
public sealed class BuyResult(bool success, IReadOnlyDictionary<string, int>? affectedResources)
{
    public readonly bool success = success;

    /// <summary>What was granted, by currency code; null when the purchase failed.</summary>
    public readonly IReadOnlyDictionary<string, int>? affectedResources = affectedResources;
}
