namespace Spindrift.Outside;

/// <summary>What the game server consists of, a line for each feature.</summary>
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
