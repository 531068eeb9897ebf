namespace Spindrift.Core;

/// <summary>The studio's servers.</summary>
public sealed class ServerAddresses
{
    /// <summary>What paths such as "/crash-reporter/report" are added to. Empty when there is none.</summary>
    public string serverUrl = "";

    public string assetServerUrl = "";

    public AssetBundleServer[] assetBundleServers = [];
}

/// <summary>A server of content bundles.</summary>
public sealed class AssetBundleServer
{
    public enum CDN
    {
        Cloudflare = 0,
        Amazon = 1,
    }

    public CDN cdn;

    public string baseUrl = "";
}
