using System.Net.WebSockets;
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>
/// What the game server answers. Routes run one at a time; what they change of the <see cref="Players"/> is saved before the answer
/// leaves. One that answers null says "{}"; a later one for the same verb and path takes the place of the earlier. A path
/// that ends in "/*" answers for every last part that has no route of its own, and one like "/first/*/*" for two parts.
/// </summary>
public sealed class Routes
{
    readonly Dictionary<(string Verb, string Path), Func<StudioCall, string>> _routes = [];
    readonly Dictionary<string, Func<WebSocket, CancellationToken, Task>> _sockets = [];

    /// <summary>For players who have logged in; all others get status 401.</summary>
    public void Add(string verb, string path, Func<StudioCall, StudioPlayer, JsonNode?> answer) =>
        AddOpen(verb, path, call => answer(call, call.Player));

    /// <summary>For anybody.</summary>
    public void AddOpen(string verb, string path, Func<StudioCall, JsonNode?> answer) =>
        AddText(verb, path, call => answer(call)?.ToJsonString() ?? "{}");

    /// <summary>For anybody, with an answer that need not be JSON.</summary>
    public void AddText(string verb, string path, Func<StudioCall, string> answer) => _routes[(verb, path)] = answer;

    /// <summary>For players who have logged in. It runs beside the routes, and the connection ends with it.</summary>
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
