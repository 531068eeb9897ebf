/*
 * Carries the encrypted text of a link along with the message and cause.
 */
namespace Spindrift.Dormant;

public sealed class DeepLinkParseException(string? encryptedDeepLink = null, string? message = null, Exception? inner = null)
    : Exception(message, inner)
{
    public string? encryptedDeepLink { get; } = encryptedDeepLink;
}
