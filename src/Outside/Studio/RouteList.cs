/*
 * Fills the server's route table by handing one Routes object to each feature in turn. The order
 * matters only where two features add the same verb and path, because the later one replaces the
 * earlier.
 */
namespace Spindrift.Outside;

/// <summary>The routes of the game server, one line per feature.</summary>
static class RouteList
{
    internal static void AddAll(Routes routes)
    {
        SessionRoutes.AddTo(routes);
        ModificationRoutes.AddTo(routes);
        AccountRoutes.AddTo(routes);
        StorageRoutes.AddTo(routes);
        SocialRoutes.AddTo(routes);
        GameDataRoutes.AddTo(routes);
        FocusGroupRoutes.AddTo(routes);
        DeepLinkRoutes.AddTo(routes);
        LeaderboardRoutes.AddTo(routes);
        TournamentRoutes.AddTo(routes);
        AdRoutes.AddTo(routes);
        CrashRoutes.AddTo(routes);
        CollectorRoutes.AddTo(routes);
        EchoRoutes.AddTo(routes);
    }
}
