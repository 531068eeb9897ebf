using System.Collections.Specialized;
using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Web;
using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>A request to the server, as a route sees it.</summary>
public sealed class StudioCall
{
    const string Bearer = "Bearer ";

    StudioCall(HttpListenerRequest request, string body, Players players)
    {
        Players = players;
        Url = request.Url!.AbsoluteUri;
        Path = Uri.UnescapeDataString(request.Url.AbsolutePath);
        Query = request.QueryString;
        Headers = request.Headers;
        Body = body;
        var isForm = request.ContentType == WebTransfer.FormType;
        Form = HttpUtility.ParseQueryString(isForm ? body : "");
        Verb = Form["_method"]?.ToUpperInvariant() ?? request.HttpMethod;
        Text = isForm ? Form["data"] ?? "" : body;
    }

    /// <summary>The intended HTTP verb: forms send it as a field.</summary>
    public string Verb { get; }

    public string Url { get; }

    public string Path { get; }

    /// <summary>The path's last segment.</summary>
    public string Last => Path[(Path.LastIndexOf('/') + 1)..];

    public NameValueCollection Query { get; }

    public NameValueCollection Headers { get; }

    public NameValueCollection Form { get; }

    /// <summary>The body as it was sent.</summary>
    public string Body { get; }

    /// <summary>The field "data" of a form, or the whole body if it is not a form.</summary>
    public string Text { get; }

    /// <summary>The same text parsed as JSON. Reading it refuses a request without valid JSON.</summary>
    public JsonNode Data => field ??= Parse(Text) ?? throw new Refusal(400, "bad request", "The data is not JSON");

    public Players Players { get; }

    public string? Token => Headers["Authorization"] is { } value && value.StartsWith(Bearer, StringComparison.Ordinal)
        ? value[Bearer.Length..]
        : null;

    /// <summary>The logged-in player. Reading it refuses a request without a valid token.</summary>
    public StudioPlayer Player => Players.OfToken(Token) ?? throw new Refusal(401, "not auth", "Log in first");

    /// <summary>The task that a held-back answer waits for.</summary>
    internal Task Healed { get; set; } = Task.CompletedTask;

    internal static async Task<StudioCall> Read(HttpListenerRequest request, Players players)
    {
        using var body = new StreamReader(request.InputStream);
        return new StudioCall(request, await body.ReadToEndAsync(), players);
    }

    static JsonNode? Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
