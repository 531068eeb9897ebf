namespace Spindrift.Leaderboards;

/// <summary>Sets up the game server's boards. Does nothing in an offline build.</summary>
sealed class TimedLeaderboardsFeature : Feature
{
    public override void Install()
    {
        if (D.I<BaseServerApiManager>() is not { } clients || BaseServerApiManager.Find<IAuthorizationServerApi>() is not { } session)
            return;
        clients.RegistrateServerApi(new LeaderboardServerApi(session, clients.HostUrl));
        Services.Add(new LeaderboardController());
    }
}
