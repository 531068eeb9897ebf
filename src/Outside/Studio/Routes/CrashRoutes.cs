using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>Keeps the latest crash reports, to be read in the server's file.</summary>
static class CrashRoutes
{
    const int MostKept = 20;

    internal static void AddTo(Routes routes) => routes.AddOpen("POST", "/crash-reporter/report", static call =>
    {
        var reports = (call.Players.Shared("crashes")["reports"] ??= new JsonArray()).AsArray();
        reports.Add((JsonNode?)call.Form["payload"]);
        if (reports.Count > MostKept) reports.RemoveAt(0);
        return null;
    });
}
