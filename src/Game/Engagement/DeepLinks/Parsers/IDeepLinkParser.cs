using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Engagement;

public interface IDeepLinkParser
{
    /// <summary>False for a text that is not in its form.</summary>
    bool Parse(string url, [NotNullWhen(true)] out DeepLinkSettings? settings);
}

public sealed class DeepLinkParseException(string? encryptedDeepLink = null, string? message = null, Exception? inner = null)
    : Exception(message, inner)
{
    public string? encryptedDeepLink { get; } = encryptedDeepLink;
}
