using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Engagement;

public interface IDeepLinkParser
{
    /// <summary>Parses a link. Returns false when the text does not have the expected form.</summary>
    bool Parse(string url, [NotNullWhen(true)] out DeepLinkSettings? settings);
}
