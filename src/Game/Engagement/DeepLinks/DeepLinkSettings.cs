using Spindrift.PublisherSdk;

namespace Spindrift.Engagement;

/// <summary>A parsed link. It comes from outside, so parameters must be checked before they are used, and must never be logged.</summary>
public sealed class DeepLinkSettings(string fullLink, string typeOfDeeplink, Dictionary<string, object?> parameters)
{
    /// <summary>The link as it was received. It also identifies the link.</summary>
    public string FullLink => fullLink;

    /// <summary>The type of the link; may be empty.</summary>
    public string TypeOfDeeplink => typeOfDeeplink;

    public Dictionary<string, object?> Parameters => parameters;

    public string? ReceiverName { get; set; }

    public string? ServerInfo { get; set; }

    /// <summary>A parameter as text; null if it is missing or the link is of another type. A link without a type fits every type.</summary>
    public string? ValueFor(string type, string parameterName) =>
        FullLink != "" && (TypeOfDeeplink == "" || TypeOfDeeplink == type) && Parameters.TryGetValue(parameterName, out var value)
            ? Convert.ToString(value, StringTools.culture)
            : null;

    public override string ToString() => LinkPrivacy.ForLog(FullLink);
}
