namespace Spindrift.Shop;

/// <summary>Sets up the windows that sell: coin packs, the offer after lost runs, tickets, and the currency shops.</summary>
sealed class OffersFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => OfferScenes.All;

    public override void Declare(Scenes scenes)
    {
        WindowsList.Add(CoinPackPopup.StarterLink, static () => new CoinPackPopup(StoreSpecialType.COIN_X2));
        WindowsList.Add(CoinPackPopup.EpicLink, static () => new CoinPackPopup(StoreSpecialType.COIN_X3));
        WindowsList.Add<UpgradeOfferPopup>(UpgradeOfferPopup.Link);
        WindowsList.Add<TicketShopPopup>(TicketShopPopup.Link);
        WindowsList.Add<TicketAccessPopup>(TicketAccessPopup.Link);
        CurrencyShopPopup.Declare();
    }

    public override void Install()
    {
        var tracker = Services.Add(new UpgradeOfferTracker(Resolver.Need<IPrefs>()));
        Services.Add<ILevelScenarioEvents>(new UpgradeOfferLevelEvents(Resolver.Need<ILevelScenarioEvents>(), tracker));
        Services.Add<ICoinPackOffer>(new CoinPackOffer());
    }

    public override void AddTo(LobbyLayers lobby)
    {
        TicketAccessPopup.AddTo(lobby);
        lobby.AddStep(new UpgradeOfferScenario(Resolver.Need<UpgradeOfferTracker>()), LobbyTurn.Offer);
    }
}
