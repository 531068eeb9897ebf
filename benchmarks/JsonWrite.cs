using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Spindrift.Core;

namespace Spindrift.Bench;

/// <summary>Writing a document that has been read and used, as a share of what the runtime's own model needs for it.</summary>
sealed class JsonWrite() : Figure("json.write", "ratio")
{
    const int Times = 10;

    static readonly JsonSerializerOptions s_plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    protected override double Round()
    {
        var own = JSON.Parse(PlayerDocument.Text)!;
        var other = JsonNode.Parse(PlayerDocument.Text)!;
        JsonParse.Visit(own);
        JsonParse.Visit(other);
        double ownTime = 0, otherTime = 0;
        for (var i = 0; i < Times; i++)
        {
            ownTime += Time(1, _ => own.ToString());
            otherTime += Time(1, _ => other.ToJsonString(s_plain));
        }
        return ownTime / otherTime;
    }
}
