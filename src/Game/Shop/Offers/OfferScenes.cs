using Spindrift.Lobby;

namespace Spindrift.Shop;

/// <summary>Gallery: each offer over the lobby. The ticket windows get invented modes.</summary>
static class OfferScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("offer-x2", static () => InLobby(static () => CoinPackPopup.Show(StoreSpecialType.COIN_X2))),
        ("offer-x3", static () => InLobby(static () =>
        {
            Resolver.Need<CoinPacks>().SetBought(StoreSpecialType.COIN_X2);
            CoinPackPopup.Show(StoreSpecialType.COIN_X3);
        })),
        ("offer-upgrade", static () => InLobby(static () => S.DI<IWindowsManager>()!.ShowWindow(UpgradeOfferPopup.Link))),
        ("coin-info", static () => InLobby(static () => Find.First<CoinInfoBlob>()!.Toggle())),
        ("ticket-shop", static () => WithModes(static () => TicketShopPopup.Show(TicketShopKind.Infinite))),
        ("ticket-shop-tomorrow", static () => WithModes(static () => TicketShopPopup.Show(TicketShopKind.Duel))),
        ("ticket-access", static () => WithModes(static () => TicketAccessPopup.Show(TicketShopKind.Dungeon))),
        ("shop-gems", static () => InLobby(static () => CurrencyPopupController.Instance!.OpenGoldsPopup())),
        ("shop-coins", static () => InLobby(static () => CurrencyPopupController.Instance!.OpenCoinsPopup())),
    ];

    static SceneObject InLobby(Action open) => LobbyContext.Build().With(GalleryStage.Does(open, after: 0.5f));

    static SceneObject WithModes(Action open)
    {
        Resolver.Need<IGlobalVariables>().SetCurrency(Currency.Gems, 75);
        TicketMode.Of(TicketShopKind.Infinite).Ad = new InventedAd(TicketShopKind.Infinite) { IsOffered = true };
        TicketMode.Of(TicketShopKind.Duel).Ad = new InventedAd(TicketShopKind.Duel);
        foreach (var destination in Enum.GetValues<TicketAccessPopup.Destination>())
            TicketAccessPopup.AddDestination(destination, static () => true, static () => { });
        return InLobby(open);
    }

    sealed class InventedAd(TicketShopKind kind) : ITicketAd
    {
        public bool IsOffered { get; set; }

        public bool CanWatch => IsOffered;

        public int Tickets => 1;

        public TimeSpan TimeToReset => TimeSpan.FromDays(1) - DateTimeProvider.Now.TimeOfDay;

        public void Watch(SceneObject initiator, Action<bool> done)
        {
            IsOffered = false;
            Resolver.Need<IGlobalVariables>().AddCurrency(TicketMode.Of(kind).TicketKey, Tickets, save: true);
            done(true);
        }
    }
}
