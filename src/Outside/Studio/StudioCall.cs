using System.Collections.Specialized;
using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Web;
using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>A request as a route sees it.</summary>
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

    /// <summary>The one that is meant: forms carry it as a field.</summary>
    public string Verb { get; }

    public string Url { get; }

    public string Path { get; }

    /// <summary>What follows the path's last slash.</summary>
    public string Last => Path[(Path.LastIndexOf('/') + 1)..];

    public NameValueCollection Query { get; }

    public NameValueCollection Headers { get; }

    public NameValueCollection Form { get; }

    /// <summary>As it was sent.</summary>
    public string Body { get; }

    /// <summary>The field "data" of a form, or a body that is no form.</summary>
    public string Text { get; }

    /// <summary>The same as a document. Asking for it refuses a request that has none.</summary>
    public JsonNode Data => field ??= Parse(Text) ?? throw new Refusal(400, "bad request", "The data is not JSON");

    public Players Players { get; }

    public string? Token => Headers["Authorization"] is { } value && value.StartsWith(Bearer, StringComparison.Ordinal)
        ? value[Bearer.Length..]
        : null;

    /// <summary>Whose token it carries. Asking for it refuses a request without a good one.</summary>
    public StudioPlayer Player => Players.OfToken(Token) ?? throw new Refusal(401, "not auth", "Log in first");

    /// <summary>What its answer waits for when a fault holds it back.</summary>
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
