namespace Spindrift.Gameplay;

/// <summary>The result of a purchase.</summary>
public sealed class BuyResult(bool success, IReadOnlyDictionary<string, int>? affectedResources)
{
    public readonly bool success = success;

    /// <summary>
    /// The granted amounts by currency code, or those that would have been granted. Null when the purchase could not begin.
    /// </summary>
    public readonly IReadOnlyDictionary<string, int>? affectedResources = affectedResources;
}
