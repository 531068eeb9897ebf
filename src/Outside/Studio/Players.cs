using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>All data of the server, in one file that is always replaced as a whole. Sessions are kept in memory only.</summary>
public sealed class Players
{
    const string Empty = "{}";

    readonly string _file;
    readonly Dictionary<string, string> _deviceByToken = [];
    JsonObject _root;
    string _saved;

    internal Players(string folder)
    {
        _file = Path.Combine(Directory.CreateDirectory(folder).FullName, "studio.json");
        try
        {
            _root = Parse(_saved = File.Exists(_file) ? File.ReadAllText(_file) : Empty);
        }
        catch (JsonException)
        {
            File.Move(_file, _file + ".broken", overwrite: true);
            _root = Parse(_saved = Empty);
        }
    }

    /// <summary>Data that belong to no single player, such as a leaderboard; created on first use.</summary>
    public JsonObject Shared(string name) => (_root[name] ??= new JsonObject()).AsObject();

    public StudioPlayer? Find(string? id) => id != null && Shared("players")[id] is JsonObject record ? new StudioPlayer(id, record) : null;

    public StudioPlayer? OfDevice(string device) => Find((string?)Shared("devices")[device]);

    /// <summary>Finds a player by the account they signed in with.</summary>
    public StudioPlayer? OfAccount(string account) => Find((string?)Shared("accounts")[account]);

    /// <summary>Ends all sessions: every token given out so far is refused.</summary>
    public void EndSessions() => _deviceByToken.Clear();

    internal StudioPlayer? OfToken(string? token) => _deviceByToken.TryGetValue(token ?? "", out var device) ? OfDevice(device) : null;

    internal string DeviceOf(string token) => _deviceByToken[token];

    internal List<string> DevicesOf(StudioPlayer player) =>
        [.. Shared("devices").Where(device => (string?)device.Value == player.Id).Select(static device => device.Key)];

    internal StudioPlayer Create()
    {
        var id = ((int?)_root["lastId"] ?? 0) + 1;
        _root["lastId"] = id;
        var key = id.ToString(CultureInfo.InvariantCulture);
        Shared("players")[key] = new JsonObject();
        return Find(key)!;
    }

    internal void Remove(StudioPlayer player) => Shared("players").Remove(player.Id);

    /// <summary>Starts a session and returns its token.</summary>
    internal string BeginSession(string device, string account, StudioPlayer player)
    {
        Shared("devices")[device] = player.Id;
        if (account != "") Shared("accounts")[account] = player.Id;
        var token = RandomNumberGenerator.GetHexString(32);
        _deviceByToken[token] = device;
        return token;
    }

    internal void EndSession(string token) => _deviceByToken.Remove(token);

    /// <summary>Saves if anything has changed. Routes need not call it.</summary>
    public void Save()
    {
        var text = _root.ToJsonString();
        if (text == _saved) return;
        WholeFile.Write(_file, Encoding.UTF8.GetBytes(text));
        _saved = text;
    }

    internal void Undo() => _root = Parse(_saved);

    static JsonObject Parse(string text) => JsonNode.Parse(text) as JsonObject ?? throw new JsonException();
}
