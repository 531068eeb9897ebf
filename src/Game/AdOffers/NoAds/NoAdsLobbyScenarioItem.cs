using Spindrift.Lobby;

namespace Spindrift.AdOffers;

/// <summary>The step of the lobby's queue that adds the <see cref="NoAdsLobbyIcon"/>.</summary>
public sealed class NoAdsLobbyScenarioItem : AbstractScenarioItem
{
    public const string NO_ADS = "no_ads";

    public Func<SceneObject?> link = static () => new NoAdsLobbyIcon().Dressed(Icons.NoAds, "no_ads_caption");

    /// <summary>Alternative icons by name. The document may select one.</summary>
    public Dictionary<string, Func<SceneObject?>> iconLinkOverrides = [];

    public override bool IsRemovable => true;

    public override bool CheckCondition() => Resolver.Find<NoAdsDataManager>() is { CanShowIcon: true, AllProductsExists: true };

    public override void Execute()
    {
        var template = iconLinkOverrides.GetValueOrDefault(NoAdsParams.IconName, link);
        if (CheckCondition()) Resolver.Find<LobbyIconContainerManager>()?.AddIcon(NO_ADS, template)?.Show();
        FinishExecute();
    }
}
