using Spindrift.PublisherSdk;

namespace Spindrift.Engagement;

/// <summary>A link as a parser has read it. It comes from outside: whoever acts on a parameter checks it, and logs none.</summary>
public sealed class DeepLinkSettings(string fullLink, string typeOfDeeplink, Dictionary<string, object?> parameters)
{
    /// <summary>As it was received. Two links are the same when this is.</summary>
    public string FullLink => fullLink;

    /// <summary>May be empty.</summary>
    public string TypeOfDeeplink => typeOfDeeplink;

    public Dictionary<string, object?> Parameters => parameters;

    public string? ReceiverName { get; set; }

    public string? ServerInfo { get; set; }

    /// <summary>The parameter as text, of a link that is of this type or of none; else null.</summary>
    public string? ValueFor(string type, string parameterName) =>
        FullLink != "" && (TypeOfDeeplink == "" || TypeOfDeeplink == type) && Parameters.TryGetValue(parameterName, out var value)
            ? Convert.ToString(value, StringTools.culture)
            : null;

    public override string ToString() => LinkPrivacy.ForLog(FullLink);
}
