namespace Spindrift.Gameplay;

/// <summary>The outcome of one purchase.</summary>
public sealed class BuyResult(bool success, IReadOnlyDictionary<string, int>? affectedResources)
{
    public readonly bool success = success;

    /// <summary>By currency code: what was granted, or would have been. Null when the purchase could not begin.</summary>
    public readonly IReadOnlyDictionary<string, int>? affectedResources = affectedResources;
}
