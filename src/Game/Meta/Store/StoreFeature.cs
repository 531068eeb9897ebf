/*
 * Registers the store page with the lobby, offers the gem card to the ticket popup and provides
 * gallery scenes of the store. The page is built by a callback that also creates the view for
 * chest prizes, which the page passes on to its cards.
 */
using Spindrift.Lobby;
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>Adds the store tab.</summary>
sealed class StoreFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("store", static () => Opened(static bar => bar.PressBar_Store())),
        ("store-gems", static () => Opened(static bar => bar.OpenStoreGems())),
        ("store-chest", static () => Opened(static bar =>
        {
            bar.PressBar_Store();
            // The store must be opened first, since OpenChest shows nothing while its card is off.
            // Single also requires exactly one skin chest card in the scene.
            Find.All<BarStoreSpecialCard>().Single(static card => card.m_storeSpecialType == StoreSpecialType.SKIN_CHEST).OpenChest();
        })),
    ];

    /// <summary>
    /// This card gets no prize view, which it can do without because only OpenChest uses one.
    /// </summary>
    public override void AfterLoads() => TicketAccessPopup.AddFreeGems(static () => BarStoreSpecialCard.Build(StoreSpecialType.GEM_CHEST));

    public override void AddTo(LobbyLayers lobby) => lobby.AddPage(LobbyTab.Store, () =>
    {
        var prizes = new ChestGroupPrizeView { m_isStorePrize = true };
        // The view is placed in the lobby's Guide layer and not inside the page, so it does not
        // scroll or get clipped with the list.
        lobby.Guide.Add(prizes.In(Box.Fill()));
        return new BarStore(prizes).In(Box.Fill());
    });

    /// <summary>
    /// The action runs 0.1 seconds after the start, because BarController.Instance must exist by
    /// then.
    /// </summary>
    static SceneObject Opened(Action<BarController> open) =>
        LobbyContext.Build().With(GalleryStage.Does(() => open(BarController.Instance!), after: 0.1f));
}
