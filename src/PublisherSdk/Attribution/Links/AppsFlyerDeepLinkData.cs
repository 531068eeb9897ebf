namespace Spindrift.PublisherSdk;

/// <summary>A deep link as the attribution service has resolved it.</summary>
public sealed class AppsFlyerDeepLinkData(DeepLinkType type, bool isCanBeUpdated) : MutableDeepLinkData(type)
{
    const string FlagKey = "IsCanBeUpdated", DataKey = "Data";

    /// <summary>Whether newer data may still replace this link.</summary>
    public bool IsCanBeUpdated { get; internal set; } = isCanBeUpdated;

    /// <summary>The place in the game that the link leads to.</summary>
    public string? DeepLinkValue => ValueOf(Data);

    public string? Link => this["link"] as string;

    /// <summary>The link as an address; null unless it is a complete one.</summary>
    public Uri? LinkUri => UriOf(Data);

    public string? Scheme => this["scheme"] as string ?? LinkUri?.Scheme;

    public string? Host => this["host"] as string ?? LinkUri?.Host;

    public string? Path => this["path"] as string ?? LinkUri?.LocalPath;

    public string ToJsonString() => JsonUtility.Serialize(new Dictionary<string, object?> { [FlagKey] = IsCanBeUpdated, [DataKey] = Data });

    /// <summary>Restores the link from its stored JSON. Returns false and changes nothing if that is not valid.</summary>
    public bool TrySetParametersFromJsonString(string json)
    {
        if (JsonUtility.Deserialize(json) is not Dictionary<string, object?> stored)
        {
            Orbisk.Logger.LogError(string.IsNullOrWhiteSpace(json)
                ? "Provided null instead of json for parsing AppsFlyerDeepLinkData"
                : "Failed to parse AppsFlyerDeepLinkData");
            return false;
        }
        if (stored.GetValueOrDefault(FlagKey) is not bool flag || stored.GetValueOrDefault(DataKey) is not Dictionary<string, object?> data)
            return false;
        IsCanBeUpdated = flag;
        SetData(data);
        return true;
    }

    internal static string? ValueOf(IReadOnlyDictionary<string, object?>? map) => map?.GetValueOrDefault("deep_link_value") as string;

    internal static Uri? UriOf(IReadOnlyDictionary<string, object?> map) =>
        map.GetValueOrDefault("link") is string link && Uri.IsWellFormedUriString(link, UriKind.Absolute) ? new Uri(link) : null;
}
