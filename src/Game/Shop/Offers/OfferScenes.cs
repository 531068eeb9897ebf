using Spindrift.Lobby;
using Spindrift.Modes;

namespace Spindrift.Shop;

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
        ("ticket-shop-tomorrow", static () => WithModes(static () =>
        {
            Resolver.Need<TimeAttackManager>().Progress.MarkAdTicketTaken();
            TicketShopPopup.Show(TicketShopKind.TimeAttack);
        })),
        ("ticket-access", static () => WithModes(static () => TicketAccessPopup.Show(TicketShopKind.Dungeon))),
        ("shop-gems", static () => InLobby(static () => CurrencyPopupController.Instance!.OpenGoldsPopup())),
        ("shop-coins", static () => InLobby(static () => CurrencyPopupController.Instance!.OpenCoinsPopup())),
    ];

    static SceneObject InLobby(Action open) => LobbyContext.Build().With(GalleryStage.Does(open, after: 0.5f));

    /// <summary>Gives the player enough runs to unlock all modes.</summary>
    internal static void OpenModes() => Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL6", 30, save: false);

    static SceneObject WithModes(Action open)
    {
        Resolver.Need<IGlobalVariables>().SetCurrency(Currency.Gems, 75);
        OpenModes();
        return InLobby(open);
    }
}
