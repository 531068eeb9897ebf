namespace Spindrift.Leaderboards;

/// <summary>The boards that the game server keeps. An offline build has nothing of them.</summary>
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
