namespace Spindrift.PublisherSdk;

/// <summary>A link as the attribution service has understood it.</summary>
public sealed class AppsFlyerDeepLinkData(DeepLinkType type, bool isCanBeUpdated) : MutableDeepLinkData(type)
{
    const string FlagKey = "IsCanBeUpdated", DataKey = "Data";

    /// <summary>Newer data may still take its place.</summary>
    public bool IsCanBeUpdated { get; internal set; } = isCanBeUpdated;

    /// <summary>Where in the game it leads.</summary>
    public string? DeepLinkValue => ValueOf(Data);

    public string? Link => this["link"] as string;

    /// <summary>Null unless the link is a whole address.</summary>
    public Uri? LinkUri => UriOf(Data);

    public string? Scheme => this["scheme"] as string ?? LinkUri?.Scheme;

    public string? Host => this["host"] as string ?? LinkUri?.Host;

    public string? Path => this["path"] as string ?? LinkUri?.LocalPath;

    public string ToJsonString() => JsonUtility.Serialize(new Dictionary<string, object?> { [FlagKey] = IsCanBeUpdated, [DataKey] = Data });

    /// <summary>A text of another shape leaves it as it is.</summary>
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
