/*
 * Gives each path a GET and a PUT on one part of the player's record.
 */
namespace Spindrift.Outside;

/// <summary>Documents that the server stores for a player without reading them.</summary>
static class StorageRoutes
{
    internal static void AddTo(Routes routes)
    {
        Keep(routes, "/mobile/user-persistent-prefs", "prefs");
        Keep(routes, "/mobile/notifications", "notifications");
        Keep(routes, "/mobile/sync", "userData");
    }

    static void Keep(Routes routes, string path, string part)
    {
        routes.Add("GET", path, (_, player) => player.Part(part));
        // Replaces the whole part without merging. The parsed root has no parent, so it can be
        // stored without a clone.
        routes.Add("PUT", path, (call, player) => player.Record[part] = call.Data.AsObject());
    }
}
