/*
 * Derives availability from the reason alone: null or empty means available, whatever the fail
 * type. The conversion to bool lets callers test the value directly.
 */
namespace Spindrift.Framework;

/// <summary>Whether purchases are possible now, and the reason if they are not.</summary>
public readonly struct PurchasingAvailability(BillingFailReason.Type failType, string? reason)
{
    public static readonly PurchasingAvailability available = new(null);

    /// <summary>
    /// Only the constructors set this, so a default value is false.
    /// </summary>
    public readonly bool isAvailable = string.IsNullOrEmpty(reason);
    public readonly string reason = reason ?? "";
    public readonly BillingFailReason.Type failType = failType;

    public PurchasingAvailability(string? reason) : this(BillingFailReason.Type.Unknown, reason) { }

    public static implicit operator bool(PurchasingAvailability availability) => availability.isAvailable;
}
