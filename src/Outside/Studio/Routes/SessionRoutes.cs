/*
 * Logs devices in and out, and settles which progress survives when a device and an account belong
 * to different players. Login first answers with both ranks and changes nothing; the caller then
 * repeats it with a merge direction. After a merge, ModificationRoutes is told which devices must
 * fetch the whole history again.
 */
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>
/// Login, merge and ping. A device counts as its own player until it signs in to an account that another device has used.
/// </summary>
static class SessionRoutes
{
    internal static void AddTo(Routes routes)
    {
        routes.AddOpen("POST", "/mobile/auth", Login);
        routes.Add("PUT", "/ping", static (_, _) => null);
        routes.Add("DELETE", "/mobile/auth", static (call, _) =>
        {
            call.Players.EndSession(call.Token!);
            return null;
        });
    }

    static JsonObject Login(StudioCall call)
    {
        var players = call.Players;
        var device = (string?)call.Data["deviceId"] is { Length: > 0 } id ? id : throw new Refusal(400, "bad request", "No device");
        var account = (string?)call.Data["apple_id"] ?? "";
        var (own, known) = (players.OfDevice(device), players.OfAccount(account));
        if (own != null && known != null && own.Id != known.Id)
        {
            var direction = (string?)call.Data["mergeDirection"];
            if (direction is not ("use_device" or "use_server"))
                return new JsonObject { ["mergeRequired"] = true, ["deviceUserRank"] = own.Rank, ["serverUserRank"] = known.Rank };
            // A device without progress has nothing that could replace the account's.
            var isDeviceKept = direction == "use_device" && own.Progress.Count > 0;
            // Cloned because the device's former player keeps its own copy, and a node can have
            // only one parent.
            if (isDeviceKept) known.Record["progress"] = own.Progress.DeepClone();
            // If the device's progress won, the account's devices are outdated; otherwise only the
            // one logging in is.
            foreach (var outdated in isDeviceKept ? players.DevicesOf(known) : [device]) ModificationRoutes.CountMerge(players, outdated);
        }
        // The account's player comes before the device's own, also after a merge. A new one is
        // created only if neither exists.
        var player = known ?? own ?? players.Create();
        var answer = AccountRoutes.Info(player);
        answer["token"] = players.BeginSession(device, account, player);
        answer["rank"] = ModificationRoutes.RankOn(player, device);
        FocusGroupRoutes.Describe(player, answer);
        return answer;
    }
}
