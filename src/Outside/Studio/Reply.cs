using System.Text;
using System.Text.Json.Nodes;
using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>An answer that is ready to send.</summary>
sealed record Reply(int Status, byte[] Body, string ContentType = WebTransfer.JsonType)
{
    internal static Reply NotFound => Error(404, "not found", "There is no such thing");

    internal static Reply Error(int status, string type, string description) => new(status, Encoding.UTF8.GetBytes(
        new JsonObject { ["error"] = new JsonObject { ["type"] = type, ["description"] = description } }.ToJsonString()));

    /// <summary>The answer that replaces the real one; null for faults that process the request and damage its answer.</summary>
    internal static Reply? InPlaceOfAnswer(Fault? fault) => fault switch
    {
        Fault.Unauthorized or Fault.NotFound or Fault.Teapot or Fault.ServerError => Error((int)fault, "fault", $"{fault}"),
        Fault.ErrorObject => Error(200, "fault", $"{fault}"),
        Fault.NoJson => new Reply(200, [.. "<html>Please sign in to this network</html>"u8], "text/html"),
        Fault.Silence => Error(503, "fault", $"{fault}"),
        _ => null,
    };
}

/// <summary>
/// Thrown by a route to refuse a request: the caller gets an error object with this status, and nothing the route changed is kept.
/// </summary>
public sealed class Refusal(int status, string kind, string description) : Exception(description)
{
    public int Status => status;

    public string Kind => kind;
}
