namespace Spindrift.Framework;

/// <summary>Holds the headers that each new request copies.</summary>
public sealed class NetworkRequestManager
{
    public const string Authorization = "Authorization";

    public Dictionary<string, string> headers { get; } = new() { ["Accept"] = WebTransfer.JsonType };

    public static NetworkRequestManager getInstance() => Game.Shared<NetworkRequestManager>();

    public NetworkRequest getNetworkRequestInstance() => new(headers);

    public void AddHeader(string key, string value) => headers[key] = value;

    /// <summary>Copies the headers for an address. The session token is included only for the game server.</summary>
    internal static Dictionary<string, string> HeadersFor(string url, Dictionary<string, string> headers)
    {
        var copy = new Dictionary<string, string>(headers);
        if (!WebTransfer.IsSameServer(url, CustomBuildSettings.Instance.Servers.serverUrl)) copy.Remove(Authorization);
        return copy;
    }
}
