using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Engagement;

public interface IDeepLinkParser
{
    /// <summary>Parses a link. Returns false when the text does not have the expected form.</summary>
    bool Parse(string url, [NotNullWhen(true)] out DeepLinkSettings? settings);
}

public sealed class DeepLinkParseException(string? encryptedDeepLink = null, string? message = null, Exception? inner = null)
    : Exception(message, inner)
{
    public string? encryptedDeepLink { get; } = encryptedDeepLink;
}
