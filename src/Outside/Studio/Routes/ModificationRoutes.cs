using System.Globalization;
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>
/// A player's history: the changes from all their devices, in order of arrival. Each device numbers its records upwards, so repeated ones
/// are recognised, and a device can request those that it lacks.
/// </summary>
static class ModificationRoutes
{
    const string Path = "/mobile/modifications", History = "modifications", Merges = "merges";

    static readonly string[] s_textKeys = ["device_id", "model_type", "model_name", "field_name"];

    internal static void AddTo(Routes routes)
    {
        routes.Add("PUT", Path, Take);
        routes.Add("POST", Path, Give);
    }

    /// <summary>
    /// Notes that the progress on a device is outdated after a merge: it gets the whole history until it confirms having it.
    /// </summary>
    internal static void CountMerge(Players players, string device) => players.Shared(Merges)[device] = MergesOf(players, device) + 1;

    /// <summary>
    /// The number of completed levels that the device itself has reported. Levels are kept per device, so those of others do not count.
    /// </summary>
    internal static int RankOn(StudioPlayer player, string device) =>
        RecordsOf(player).Where(record => DeviceOf(record) == device).Select(RankIn).DefaultIfEmpty().Max();

    static JsonObject Take(StudioCall call, StudioPlayer player)
    {
        var (sent, device) = (ListIn(call), call.Players.DeviceOf(call.Token!));
        var history = (player.Progress[History] ??= new JsonArray()).AsArray();
        var last = RecordsOf(player).Where(record => DeviceOf(record) == device).Select(IdOf).DefaultIfEmpty(-1).Max();
        foreach (var record in sent)
        {
            if (DeviceOf(record) != device) throw new Refusal(403, "forbidden", "A device sends only its own modifications");
            if (IdOf(record) <= last) continue;
            last = IdOf(record);
            if ((bool?)record["is_string"] == true) Overtake(history, record);
            history.Add(record.DeepClone());
            if (RankIn(record) > player.Rank) player.Rank = RankIn(record);
        }
        return new JsonObject { ["received"] = sent.Count };
    }

    /// <summary>Returns the records that the device lacks, including its own, so that it learns their place among the others.</summary>
    static JsonObject Give(StudioCall call, StudioPlayer player)
    {
        var known = ListIn(call).ToDictionary(DeviceOf, static entry => Number(entry["last_modification"]));
        var merges = MergesOf(call.Players, call.Players.DeviceOf(call.Token!));
        var isWhole = call.Query["full"] == "1" || known.GetValueOrDefault(Merges) != merges;
        var news = RecordsOf(player).Where(record => isWhole || IdOf(record) > known.GetValueOrDefault(DeviceOf(record), -1));
        return new JsonObject { [History] = new JsonArray([.. news.Select(static record => record.DeepClone())]), [Merges] = merges };
    }

    /// <summary>
    /// Removes the earlier value that a text replaces. The text gets at least its time, since the device's clock may have been set back.
    /// </summary>
    static void Overtake(JsonArray history, JsonNode text)
    {
        if (history.FirstOrDefault(other => s_textKeys.All(key => JsonNode.DeepEquals(other![key], text[key]))) is not { } earlier) return;
        text["apply_time"] = Math.Max(Number(text["apply_time"]), Number(earlier["apply_time"]));
        history.Remove(earlier);
    }

    static List<JsonNode> ListIn(StudioCall call) =>
        [.. (call.Data as JsonArray ?? throw new Refusal(400, "bad request", "The data is no list")).OfType<JsonNode>()];

    static IEnumerable<JsonNode> RecordsOf(StudioPlayer player) => player.Progress[History]?.AsArray().OfType<JsonNode>() ?? [];

    static int MergesOf(Players players, string device) => Number(players.Shared(Merges)[device]);

    static string DeviceOf(JsonNode record) => (string?)record["device_id"] ?? "";

    static int IdOf(JsonNode record) => Number(record["id"]);

    static int RankIn(JsonNode record) =>
        (string?)record["model_type"] == "PersistentPrefs" && (string?)record["model_name"] == "rank" ? Number(record["field_value"]) : 0;

    static int Number(JsonNode? node) => int.TryParse(node?.ToString(), CultureInfo.InvariantCulture, out var number) ? number : 0;
}
