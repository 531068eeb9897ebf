/*
 * Pairs a failure type with a message, both fixed at construction; a message alone gets the type
 * Unknown.
 */
namespace Spindrift.Framework;

public sealed class BillingFailReason(BillingFailReason.Type reason, string message)
{
    public enum Type
    {
        Unknown,
        ProviderError,
        NotSupported,
    }

    public readonly Type reason = reason;
    public readonly string message = message;

    public BillingFailReason(string message) : this(Type.Unknown, message) { }
}
