/*
 * Parses the same text with the game's JSON and with the runtime's JsonNode, visits the values of
 * both trees, and divides the summed costs. Round calls the virtual Cost for each reading, so the
 * derived figure changes only what is counted, from seconds to bytes.
 */
using System.Text.Json.Nodes;
using Spindrift.Core;

namespace Spindrift.Bench;

/// <summary>Reading a player's document and every value in it, as a share of what the runtime's own document model needs for it.</summary>
class JsonParse(string name = "json.parse") : Figure(name, "ratio")
{
    const int Times = 10;

    protected override double Round()
    {
        double own = 0, other = 0;
        for (var i = 0; i < Times; i++)
        {
            own += Cost(() => Visit(JSON.Parse(PlayerDocument.Text)!));
            other += Cost(() => Visit(JsonNode.Parse(PlayerDocument.Text)!));
        }
        return own / other;
    }

    /// <summary>
    /// The sum that read returns is dropped: it is there so that the values have to be fetched.
    /// </summary>
    protected virtual double Cost(Func<double> read) => Time(1, _ => read());

    /// <summary>
    /// Has to read the same fields as the other Visit, and those that PlayerDocument writes; a
    /// field read in only one of them would skew the ratio.
    /// </summary>
    internal static double Visit(JSONNode root)
    {
        var sum = 0.0;
        var items = root["items"];
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            sum += item["id"].AsInt + item["name"].Value.Length + item["amount"].AsLong + item["rate"].AsDouble;
            sum += (item["open"].AsBool ? 1 : 0) + item["changed"].Value.Length;
            sum += item["timer"]["left"].AsInt + item["timer"]["kind"].Value.Length;
            var levels = item["levels"];
            for (var j = 0; j < levels.Count; j++) sum += levels[j].AsInt;
        }
        return sum;
    }

    /// <summary>
    /// JsonNode puts off much of its work until a value is asked for, so parsing alone would
    /// flatter it. The casts throw if a field is missing or of another kind.
    /// </summary>
    internal static double Visit(JsonNode root)
    {
        var sum = 0.0;
        var items = root["items"]!.AsArray();
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i]!;
            sum += (int)item["id"]! + ((string)item["name"]!).Length + (long)item["amount"]! + (double)item["rate"]!;
            sum += ((bool)item["open"]! ? 1 : 0) + ((string)item["changed"]!).Length;
            sum += (int)item["timer"]!["left"]! + ((string)item["timer"]!["kind"]!).Length;
            var levels = item["levels"]!.AsArray();
            for (var j = 0; j < levels.Count; j++) sum += (int)levels[j]!;
        }
        return sum;
    }
}

/// <summary>The same, counted in bytes that are allocated.</summary>
sealed class JsonParseBytes() : JsonParse("json.parse.bytes")
{
    protected override double Cost(Func<double> read)
    {
        // Counts this thread only, so the reading must not move to another one.
        var before = GC.GetAllocatedBytesForCurrentThread();
        read();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
