namespace Spindrift.PlayerData;

/// <summary>Provides the player's data to a run: currencies, upgrade levels, runs and launches.</summary>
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
