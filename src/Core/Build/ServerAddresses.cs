namespace Spindrift.Core;

public sealed class ServerAddresses
{
    /// <summary>The address to which paths such as "/crash-reporter/report" are appended; empty when there is no server.</summary>
    public string serverUrl = "";

    public string assetServerUrl = "";

    public AssetBundleServer[] assetBundleServers = [];
}

/// <summary>A server from which content bundles are downloaded.</summary>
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
