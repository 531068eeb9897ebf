/*
 * Checks the whole batch before changing anything, then adds it to the shared part "analytics",
 * where a running total outlives the events themselves.
 */
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>Receives batches of events. It counts them all and keeps the latest, to be read in the server's file.</summary>
static class CollectorRoutes
{
    const int MostKept = 200;

    internal static void AddTo(Routes routes) => routes.AddText("POST", "/analytics/events", static call =>
    {
        if (call.Data is not JsonObject batch || batch["device_id"] is not JsonValue device || batch["events"] is not JsonArray events
            || events.Any(static item => item is not JsonObject))
            throw new Refusal(400, "bad request", "A batch names its device and lists its events");
        var collected = call.Players.Shared("analytics");
        collected["count"] = ((long?)collected["count"] ?? 0) + events.Count;
        var latest = (collected["latest"] ??= new JsonArray()).AsArray();
        // Each event gets its own copy of the device id, since a node cannot have two parents.
        foreach (var item in events.TakeLast(MostKept))
        {
            var kept = item!.DeepClone();
            kept["device_id"] = device.DeepClone();
            latest.Add(kept);
        }
        // Drops the oldest: 180 kept and a batch of 250 make 380, so the first 180 go.
        latest.RemoveRange(0, Math.Max(0, latest.Count - MostKept));
        return "ok";
    });
}
