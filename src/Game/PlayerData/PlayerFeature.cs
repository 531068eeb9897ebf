namespace Spindrift.PlayerData;

/// <summary>What the player has come to, as a run sees it: currencies, upgrade levels, runs and launches.</summary>
sealed class PlayerFeature : Feature
{
    public override void AfterPlayer()
    {
        var stored = Services.Add(new ObsidiaGlobalVariables());
        Services.Add<IPrefs>(new EnginePrefs());
        Services.Add<IGlobalVariables>(new VornelGlobalVariables(stored, Resolver.Need<BaseResourcesController>()));
        Services.Add<IUserEngagementInfo>(new UserEngagement(stored)).Initialize();
    }
}
