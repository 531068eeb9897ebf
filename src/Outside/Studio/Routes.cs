using System.Net.WebSockets;
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>
/// The requests that the game server answers. Routes run one at a time; their changes to <see cref="Players"/> are saved before the answer
/// is sent. A null answer is sent as "{}". A later route replaces an earlier one with the same verb and path. A path that ends in "/*"
/// matches any last segment without a route of its own, and "/first/*/*" any two.
/// </summary>
public sealed class Routes
{
    readonly Dictionary<(string Verb, string Path), Func<StudioCall, string>> _routes = [];
    readonly Dictionary<string, Func<WebSocket, CancellationToken, Task>> _sockets = [];

    /// <summary>Adds a route for logged-in players; others get status 401.</summary>
    public void Add(string verb, string path, Func<StudioCall, StudioPlayer, JsonNode?> answer) =>
        AddOpen(verb, path, call => answer(call, call.Player));

    /// <summary>Adds a route that needs no login.</summary>
    public void AddOpen(string verb, string path, Func<StudioCall, JsonNode?> answer) =>
        AddText(verb, path, call => answer(call)?.ToJsonString() ?? "{}");

    /// <summary>Adds a route that needs no login, and whose answer need not be JSON.</summary>
    public void AddText(string verb, string path, Func<StudioCall, string> answer) => _routes[(verb, path)] = answer;

    /// <summary>
    /// Adds a web socket for logged-in players. It runs in parallel to the routes, and the connection closes when the function ends.
    /// </summary>
    public void AddSocket(string path, Func<WebSocket, CancellationToken, Task> talk)
    {
        _sockets[path] = talk;
        Add("GET", path, static (_, _) => throw new Refusal(400, "bad request", "This is a web socket"));
    }

    internal string Answer(StudioCall call) =>
        _routes.TryGetValue((call.Verb, call.Path), out var answer)
        || _routes.TryGetValue((call.Verb, $"{call.Path[..^call.Last.Length]}*"), out answer)
        || call.Path.Split('/') is [_, var first, _, _] && _routes.TryGetValue((call.Verb, $"/{first}/*/*"), out answer)
            ? answer(call)
            : throw new Refusal(404, "not found", $"Nobody answers {call.Verb} {call.Path}");

    internal Func<WebSocket, CancellationToken, Task>? FindSocket(StudioCall call)
    {
        lock (call.Players) return call.Players.OfToken(call.Token) is null ? null : _sockets.GetValueOrDefault(call.Path);
    }
}
