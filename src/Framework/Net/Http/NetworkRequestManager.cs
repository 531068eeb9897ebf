namespace Spindrift.Framework;

/// <summary>Keeps the headers that every request copies when it is made.</summary>
public sealed class NetworkRequestManager
{
    public const string Authorization = "Authorization";

    public Dictionary<string, string> headers { get; } = new() { ["Accept"] = WebTransfer.JsonType };

    public static NetworkRequestManager getInstance() => Game.Shared<NetworkRequestManager>();

    public NetworkRequest getNetworkRequestInstance() => new(headers);

    public void AddHeader(string key, string value) => headers[key] = value;

    /// <summary>A copy that may go to the address: the session's token is for the game server alone.</summary>
    internal static Dictionary<string, string> HeadersFor(string url, Dictionary<string, string> headers)
    {
        var copy = new Dictionary<string, string>(headers);
        if (!WebTransfer.IsSameServer(url, CustomBuildSettings.Instance.Servers.serverUrl)) copy.Remove(Authorization);
        return copy;
    }
}
